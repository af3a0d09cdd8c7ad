import {mkdirSync, readFileSync, writeFileSync} from 'node:fs'
import configPlugins from 'expo/config-plugins.js'

const {version} = JSON.parse(readFileSync('package.json', 'utf8'))
const {FERNO_ANDROID_APPLICATION_ID = 'app.ferno.wallet', FERNO_IOS_APPLICATION_ID = 'app.ferno.wallet'} = process.env
const {FERNO_GOOGLE_CLIENT_ID_IOS = 'ios.apps.example'} = process.env
const {FERNO_BUILD_NUMBER = '1', FERNO_NON_EXEMPT_ENCRYPTION = ''} = process.env
if (!/^[1-9]\d?$/.test(FERNO_BUILD_NUMBER)) throw new Error('FERNO_BUILD_NUMBER is a number from 1 to 99')
if (!/^(true|false)?$/.test(FERNO_NON_EXEMPT_ENCRYPTION)) {
  throw new Error('FERNO_NON_EXEMPT_ENCRYPTION is "true", "false" or empty')
}

/** Google's sign-in on iOS wants a scheme that is made from the first part of the client id. */
const googleUrlScheme = `com.googleusercontent.apps.${FERNO_GOOGLE_CLIENT_ID_IOS.split('.')[0]}`

/** The logo on its own colour: it goes on without an edge where that colour surrounds it. */
const logo = {image: './src/assets/appIcon.png', backgroundColor: '#4C65FF'}

/** Links that lead to other apps. A phone denies having an app for any scheme that is not declared. */
const LINK_SCHEMES = [
  ...['wc', 'metamask', 'ethereum', 'dapp'],
  ...['tel', 'mailto', 'twitter', 'x'],
  ...['itms-apps', 'itms-appss', 'market'],
]

/** @type {import('expo/config-plugins').ConfigPlugin} */
const withLinkQueries = config =>
  configPlugins.withAndroidManifest(config, project => {
    const {manifest} = project.modResults
    const declared = JSON.stringify(manifest.queries ?? [])
    const intent = LINK_SCHEMES.filter(scheme => !declared.includes(`"${scheme}"`)).map(scheme => ({
      action: [{$: {'android:name': 'android.intent.action.VIEW'}}],
      data: [{$: {'android:scheme': scheme}}],
    }))
    if (intent.length) manifest.queries = [...(manifest.queries ?? []), {intent}]
    return project
  })

const LANGUAGES = ['en', 'zh-Hans', 'zh-Hant', 'ko', 'ja', 'th', 'ru', 'vi', 'fr', 'es', 'de', 'pt-PT', 'id', 'tr']

const DOMAINS = ['root', 'file', 'database', 'sharedpref']
const EXCLUDED = [...DOMAINS, ...DOMAINS.map(domain => `device_${domain}`), 'external']
  .map(domain => `<exclude domain="${domain}" path="."/>`)
  .join('')
const EXTRACTION_RULES = `<data-extraction-rules>
  <cloud-backup>${EXCLUDED}</cloud-backup>
  <device-transfer>${EXCLUDED}</device-transfer>
</data-extraction-rules>
`

/** @type {import('expo/config-plugins').ConfigPlugin} */
const withExtractionRules = config =>
  configPlugins.withDangerousMod(config, [
    'android',
    project => {
      const folder = `${project.modRequest.platformProjectRoot}/app/src/main/res/xml`
      mkdirSync(folder, {recursive: true})
      writeFileSync(`${folder}/extraction_rules.xml`, EXTRACTION_RULES)
      return project
    },
  ])

/** @type {import('expo/config-plugins').ConfigPlugin} */
const withApplicationSettings = config =>
  configPlugins.withAndroidManifest(config, project => {
    const application = configPlugins.AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults)
    // Since Android 12 `allowBackup` does not stop a transfer to a new phone.
    application.$['android:dataExtractionRules'] = '@xml/extraction_rules'
    // Web pages need it. Android cannot allow it to them alone, so `secureFetch` keeps the wallet's own requests to https.
    application.$['android:usesCleartextTraffic'] = 'true'
    return project
  })

/**
 * The template signs releases with a key that lies in every project of its kind. Whoever has it could give people an
 * "update" that reads the vault. Unsigned, a release cannot be installed until its maker signs it.
 *
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
const withoutSharedKey = config =>
  configPlugins.withAppBuildGradle(config, project => {
    const ofRelease = /( release \{[^}]*?)signingConfig (= )?signingConfigs\.debug/
    project.modResults.contents = project.modResults.contents.replace(ofRelease, '$1')
    return project
  })

/** The scripts ask for the link of the activity's intent once they run. */
const ON_NEW_INTENT = `  override fun onNewIntent(intent: Intent) {
    super.onNewIntent(intent)
    setIntent(intent)
  }
`

/**
 * Android may end the app's process and keep its activity. A link that starts the app again then comes as a new intent,
 * before any script could hear of it.
 *
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
const withLatestIntent = config =>
  configPlugins.withMainActivity(config, project => {
    const {contents} = configPlugins.CodeGenerator.mergeContents({
      tag: 'latest-intent',
      src: project.modResults.contents,
      newSrc: ON_NEW_INTENT,
      anchor: /^class MainActivity : ReactActivity\(\) \{$/,
      offset: 1,
      comment: '//',
    })
    project.modResults.contents = configPlugins.AndroidConfig.CodeMod.addImports(
      contents,
      ['android.content.Intent'],
      project.modResults.language === 'java',
    )
    return project
  })

/** @type {import('expo/config').ExpoConfig} */
export default {
  name: 'Ferno',
  slug: 'ferno',
  version,
  scheme: 'ferno',
  orientation: 'portrait',
  icon: logo.image,
  platforms: ['ios', 'android', 'web'],
  web: {bundler: 'metro', output: 'single'},
  android: {
    package: FERNO_ANDROID_APPLICATION_ID,
    // Android lets no older version take the place of a newer one, and knows them by this number. The fourth upload of
    // version 1.2.3 is 100200304.
    versionCode:
      version.split('.').reduce((code, part) => code * 1000 + Number(part), 0) * 100 + Number(FERNO_BUILD_NUMBER),
    adaptiveIcon: {foregroundImage: logo.image, backgroundColor: logo.backgroundColor},
    // The vault must not leave the phone with a backup. On iOS the app marks its files one by one.
    allowBackup: false,
    permissions: [
      'android.permission.CAMERA',
      'android.permission.BLUETOOTH_SCAN',
      'android.permission.BLUETOOTH_CONNECT',
      // Before Android 12 these three stand for the two above.
      'android.permission.BLUETOOTH',
      'android.permission.BLUETOOTH_ADMIN',
      'android.permission.ACCESS_FINE_LOCATION',
      // Android grants the fine location only together with this one.
      'android.permission.ACCESS_COARSE_LOCATION',
      'android.permission.USE_BIOMETRIC',
      'android.permission.VIBRATE',
    ],
    // The template asks for it; a wallet never draws over other apps.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
  },
  ios: {
    bundleIdentifier: FERNO_IOS_APPLICATION_ID,
    buildNumber: FERNO_BUILD_NUMBER,
    // Without an answer Apple asks at the upload.
    config: FERNO_NON_EXEMPT_ENCRYPTION ? {usesNonExemptEncryption: FERNO_NON_EXEMPT_ENCRYPTION === 'true'} : {},
    userInterfaceStyle: 'automatic',
    infoPlist: {
      LSApplicationQueriesSchemes: LINK_SCHEMES,
      NSCameraUsageDescription: 'Ferno uses the camera to scan QR codes.',
      NSBluetoothAlwaysUsageDescription: 'Ferno uses Bluetooth to connect your hardware wallet.',
      // Without this text iOS ends the app when a person saves a picture of a web page.
      NSPhotoLibraryAddUsageDescription: 'Ferno saves pictures of web pages when you ask for it.',
      // The second is for a custom network whose node stands at home. iOS asks before it lets anything reach that node.
      NSAppTransportSecurity: {NSAllowsArbitraryLoadsInWebContent: true, NSAllowsLocalNetworking: true},
      NSLocalNetworkUsageDescription:
        'Ferno reaches devices in your network only for nodes that you add and web pages that you open.',
      NSFaceIDUsageDescription: 'Ferno uses Face ID to unlock your wallet.',
    },
  },
  plugins: [
    'expo-sqlite',
    // Without options it does nothing, and Android shows an empty window until the first screen.
    ['expo-splash-screen', {...logo, imageWidth: 160}],
    // The app records no sound. But a web page may ask for a video, and iOS ends an app that films without this text.
    [
      'expo-camera',
      {
        microphonePermission: 'Web pages get the sound of the videos that you film for them.',
        recordAudioAndroid: false,
      },
    ],
    'expo-iap',
    // On iOS the system's own menus speak only the languages that an app declares.
    ['expo-localization', {supportedLocales: {ios: LANGUAGES}}],
    'expo-web-browser',
    'react-native-quick-crypto',
    'react-native-cloud-storage',
    ['@react-native-google-signin/google-signin', {iosUrlScheme: googleUrlScheme}],
    withLinkQueries,
    withExtractionRules,
    withApplicationSettings,
    withLatestIntent,
    withoutSharedKey,
  ],
  experiments: {reactCompiler: true},
}
