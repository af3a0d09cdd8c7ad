import {readFileSync} from 'node:fs'

const {version} = JSON.parse(readFileSync('package.json', 'utf8'))
const {FERNO_ANDROID_APPLICATION_ID = 'app.ferno.wallet', FERNO_IOS_APPLICATION_ID = 'app.ferno.wallet'} = process.env

/** @type {import('expo/config').ExpoConfig} */
export default {
  name: 'Ferno',
  slug: 'ferno',
  version,
  scheme: 'ferno',
  orientation: 'portrait',
  platforms: ['ios', 'android', 'web'],
  web: {bundler: 'metro', output: 'single'},
  android: {
    package: FERNO_ANDROID_APPLICATION_ID,
    // The vault must not leave the phone with a backup. On iOS the app marks its files one by one.
    allowBackup: false,
    permissions: [
      'android.permission.CAMERA',
      'android.permission.BLUETOOTH_SCAN',
      'android.permission.BLUETOOTH_CONNECT',
      // Before Android 12 a Bluetooth scan needs the location.
      'android.permission.ACCESS_FINE_LOCATION',
      'android.permission.USE_BIOMETRIC',
      'android.permission.VIBRATE',
    ],
  },
  ios: {
    bundleIdentifier: FERNO_IOS_APPLICATION_ID,
    userInterfaceStyle: 'automatic',
    infoPlist: {
      NSCameraUsageDescription: 'Ferno uses the camera to scan QR codes.',
      NSBluetoothAlwaysUsageDescription: 'Ferno uses Bluetooth to connect your hardware wallet.',
      NSFaceIDUsageDescription: 'Ferno uses Face ID to unlock your wallet.',
    },
  },
  plugins: ['expo-sqlite', 'expo-splash-screen', 'expo-localization', 'expo-web-browser', 'react-native-quick-crypto'],
  experiments: {reactCompiler: true},
}
