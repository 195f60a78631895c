/**
 * Expo plugin: signs releases with the key that the environment names, and builds none without it.
 *
 * The project template signs them with its own debug key. Everybody has that one, and the app
 * installs as an update whatever bears the signature that it bears itself.
 */
const { withAppBuildGradle } = require('expo/config-plugins')

const signingConfigs = '    signingConfigs {\n'
const releaseKey = `\
        release {
            def keystore = System.getenv('MIREVO_KEYSTORE')
            if (keystore) {
                storeFile = file(keystore)
                storePassword = System.getenv('MIREVO_KEYSTORE_PASSWORD')
                keyAlias = 'mirevo'
                keyPassword = storePassword
            }
        }
`

/** The first line of a release's build, so that nobody waits for one that can't be signed. */
const refusal = `
tasks.matching { it.name == 'preReleaseBuild' }.configureEach {
    doFirst {
        if (!System.getenv('MIREVO_KEYSTORE')) throw new GradleException('A release needs a key of its own: set MIREVO_KEYSTORE and MIREVO_KEYSTORE_PASSWORD')
    }
}
`

const debugKeyOfReleases = /(\n {8}release \{\n(?: {9,}.*\n)*? {12}signingConfig signingConfigs\.)debug/

module.exports = (config) =>
  withAppBuildGradle(config, (build) => {
    const gradle = build.modResults.contents
    if (gradle.includes(releaseKey)) return build
    if (!gradle.includes(signingConfigs) || !debugKeyOfReleases.test(gradle)) {
      throw new Error('The project template signs releases in a new way: scripts/androidReleaseKey.cjs has to follow')
    }
    build.modResults.contents =
      gradle.replace(debugKeyOfReleases, '$1release').replace(signingConfigs, signingConfigs + releaseKey) + refusal
    return build
  })
