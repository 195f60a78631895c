const path = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// Modules run when they are first used: a start runs a part of them only.
config.transformer.getTransformOptions = async () => ({ transform: { experimentalImportSupport: true, inlineRequires: true } })
config.transformer.babelTransformerPath = require.resolve('./scripts/textModules.cjs')

// MIREVO_ENTRY builds another entry in the app's place: the widget gallery, or the bench's empty page.
const entry = process.env.MIREVO_ENTRY
if (entry) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === '@/shell/register' ? path.join(__dirname, entry) : name, platform)
}

module.exports = config
