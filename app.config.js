import {readFileSync} from 'node:fs'

const {version} = JSON.parse(readFileSync('package.json', 'utf8'))

/** @type {import('expo/config').ExpoConfig} */
export default {
  name: 'Ferno',
  slug: 'ferno',
  version,
  scheme: 'ferno',
  platforms: ['ios', 'android', 'web'],
  web: {bundler: 'metro', output: 'single'},
  android: {package: 'app.ferno.wallet'},
  ios: {bundleIdentifier: 'app.ferno.wallet'},
  plugins: ['expo-sqlite'],
  experiments: {reactCompiler: true},
}
