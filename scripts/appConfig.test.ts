/*
 * Generates the iOS and Android projects from the app's configuration in a temporary folder, and
 * checks what ends up in the native files. One prebuild serves nearly all tests, which only read
 * its output as text. The last test instead bundles the checkout itself and expects that to be
 * refused.
 */
import {execFileSync} from 'node:child_process'
import {copyFileSync, mkdtempSync, readFileSync, rmSync, symlinkSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join, resolve} from 'node:path'
import {afterAll, beforeAll, expect, it} from 'vitest'
import {trustedProtocolToDeeplink} from '../src/core/browser/links/dappLinks'
import {SupportedLangs} from '../src/i18n'

const project = mkdtempSync(join(tmpdir(), 'ferno-phones-'))
/**
 * Drops the whitespace between tags, so the tests can compare neighbouring XML elements without
 * regard to indentation.
 */
const generated = (path: string) => readFileSync(join(project, path), 'utf8').replace(/>\s+</g, '><')

beforeAll(() => {
  // Copied and not linked, because prebuild may rewrite package.json, and through a link that
  // would change the checkout. The larger folders are linked to save the copying.
  for (const name of ['app.config.js', 'package.json']) copyFileSync(name, join(project, name))
  for (const name of ['src', 'modules', 'node_modules']) symlinkSync(resolve(name), join(project, name))
  // The build number 4 set here comes back in the tests of Android's versionCode and Apple's
  // CFBundleVersion.
  execFileSync('npx', ['expo', 'prebuild', '--no-install'], {
    cwd: project,
    env: {...process.env, CI: '1', EXPO_OFFLINE: '1', FERNO_BUILD_NUMBER: '4', FERNO_NON_EXEMPT_ENCRYPTION: 'false'},
    stdio: 'pipe',
  })
}, 300_000)

afterAll(() => rmSync(project, {recursive: true}))

it('lets both phones ask for the apps that links lead to', () => {
  const info = generated('ios/Ferno/Info.plist')
  const manifest = generated('android/app/src/main/AndroidManifest.xml')
  // The store links are added by hand to the protocols that the app trusts. Each loses its colon,
  // so 'market:' is looked for as 'market'.
  for (const protocol of [...trustedProtocolToDeeplink, 'itms-apps:', 'itms-appss:', 'market:']) {
    const scheme = protocol.replace(':', '')
    expect(info).toContain(`<string>${scheme}</string>`)
    expect(manifest).toContain(`<data android:scheme="${scheme}"/>`)
  }
})

it('gives an iPhone what web pages need, and the languages of the app', () => {
  const info = generated('ios/Ferno/Info.plist')
  expect(info).toMatch(/<key>NSPhotoLibraryAddUsageDescription<\/key><string>\w/)
  expect(info).toMatch(/<key>NSMicrophoneUsageDescription<\/key><string>\w/)
  expect(info).toMatch(/<key>NSLocalNetworkUsageDescription<\/key><string>\w/)
  const rules = '<key>NSAllowsArbitraryLoadsInWebContent</key><true/><key>NSAllowsLocalNetworking</key><true/>'
  expect(info).toContain(`<key>NSAppTransportSecurity</key><dict>${rules}</dict>`)

  // Brings tags to language and script, so different spellings of one language compare as equal:
  // 'zh-CN' and 'zh-Hans' both become 'zh-Hans', and 'en' becomes 'en-Latn'.
  const written = (tag: string) => {
    const {language, script} = new Intl.Locale(tag).maximize()
    return `${language}-${script}`
  }
  const declared = /<key>CFBundleLocalizations<\/key><array><string>(.*?)<\/string><\/array>/.exec(info)?.[1]
  expect(declared?.split('</string><string>').map(written).sort()).toEqual(
    SupportedLangs.map(({lang}) => written(lang)).sort(),
  )
})

it('keeps the data on an Android phone, records no sound there, and lets web pages load without TLS', () => {
  const manifest = generated('android/app/src/main/AndroidManifest.xml')
  expect(manifest).not.toContain('RECORD_AUDIO')
  expect(manifest).toContain('android:usesCleartextTraffic="true"')
  expect(manifest).toContain('android:allowBackup="false"')
  expect(manifest).toContain('android:dataExtractionRules="@xml/extraction_rules"')
  const rules = generated('android/app/src/main/res/xml/extraction_rules.xml')
  // Each domain must be excluded in both sections. The pattern lets only other exclusions stand
  // between the opening tag and the one sought, so their order is free but a match cannot come
  // from the other section.
  for (const way of ['cloud-backup', 'device-transfer'])
    for (const domain of ['root', 'file', 'database', 'sharedpref', 'external', 'device_root', 'device_file'])
      expect(rules).toMatch(new RegExp(`<${way}>(<exclude [^>]*>)*<exclude domain="${domain}" path="."/>`))
})

it('hands Android’s scripts the link that has started the app again', () => {
  // Whitespace is reduced to single spaces, so line breaks and indentation in the Kotlin code
  // don't matter.
  const activity = generated('android/app/src/main/java/app/ferno/wallet/MainActivity.kt').replace(/\s+/g, ' ')
  expect(activity).toContain('import android.content.Intent ')
  expect(activity).toContain('onNewIntent(intent: Intent) { super.onNewIntent(intent) setIntent(intent) }')
})

it('signs no release for Android with the key that every project has, and lets none take the place of a newer one', () => {
  const gradle = generated('android/app/build.gradle')
  expect(gradle).toMatch(/debug \{\s*signingConfig = signingConfigs\.debug/)
  // Two parts mean that the debug key is named exactly once, and the line above has found that
  // place in the debug build type.
  expect(gradle.split('signingConfig = signingConfigs.debug')).toHaveLength(2)
  const [, code] = /versionCode (\d+)/.exec(gradle) ?? []
  const [major = 0, minor = 0, patch = 0] = JSON.parse(generated('package.json')).version.split('.').map(Number)
  // Three digits each for minor and patch, and two for the build: version 1.2.3 with build 4 gives
  // 100200304. A higher version thus gets a higher code as long as no part outgrows its digits.
  expect(Number(code)).toBe(((major * 1000 + minor) * 1000 + patch) * 100 + 4)
})

it('tells the App Store which upload this is, and what the maker answers about encryption', () => {
  const info = generated('ios/Ferno/Info.plist')
  expect(info).toContain('<key>CFBundleVersion</key><string>4</string>')
  expect(info).toContain('<key>ITSAppUsesNonExemptEncryption</key><false/>')
})

it('bundles no phone’s release with the keys that a checkout has made up', () => {
  const args = ['expo', 'export:embed', '--platform', 'android', '--dev', 'false', '--entry-file', 'index.ts']
  // Runs in the checkout, as no cwd is given. Piping the output puts the command's error text into
  // the thrown message, where the pattern looks for it.
  const bundle = () => execFileSync('npx', [...args, '--bundle-output', join(project, 'bundle.js')], {stdio: 'pipe'})
  expect(bundle).toThrow(/This checkout has made up .*FERNO_KEYRING_FILE_KEY/)
})
