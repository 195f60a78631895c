const path = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// Modules run when they are first used: a start runs a part of them only. Those of the own page and its posts run as soon
// as their code is there, which comes while the app rests: the first tap on it would wait for eighty of them.
const runAtOnce = /\/src\/(mine|forum)\/|\/(HtmlView|htmlPieces)\.tsx?$|\/node_modules\/(htmlparser2|entities)\//
const blockList = new Proxy({}, { has: (_, file) => runAtOnce.test(file) })
config.transformer.getTransformOptions = async () => ({ transform: { experimentalImportSupport: true, inlineRequires: { blockList } } })
config.transformer.babelTransformerPath = require.resolve('./scripts/textModules.cjs')

// MIREVO_ENTRY builds another entry in the app's place: the widget gallery, or the bench's empty page.
const entry = process.env.MIREVO_ENTRY
if (entry) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === '@/shell/register' ? path.join(__dirname, entry) : name, platform)
}

module.exports = config
