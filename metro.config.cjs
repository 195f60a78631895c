const path = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// MIREVO_ENTRY builds another entry in the app's place: the widget gallery, or the bench's empty page.
const entry = process.env.MIREVO_ENTRY
if (entry) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === '@/app/shell/register' ? path.join(__dirname, entry) : name, platform)
}

module.exports = config
