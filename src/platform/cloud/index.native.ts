import {GoogleSignin} from '@react-native-google-signin/google-signin'
import {CloudStorage, CloudStorageScope} from 'react-native-cloud-storage'
import {nativeHelper} from '../nativeHelper/nativeHelper'
import {osName} from '../os'
import type {CloudFiles, GoogleSignIn} from './Cloud'
import {nameBehindPlaceholder, waitUntil, waitUntilReadable} from './iCloudTransfers'

/** The library's own 3 seconds are too few for a slow connection. */
const DRIVE_TIMEOUT = 30_000

// The other scope would show the files in iCloud Drive, where a person or another app could delete them.
const storage = new CloudStorage(undefined, {scope: CloudStorageScope.AppData, timeout: DRIVE_TIMEOUT})
let token = ''

/** Without a token the library throws at once. The `async` makes a rejection of that. */
export const cloudFiles: CloudFiles = {
  isAvailable: async () => storage.isCloudAvailable(),
  exists: async path => storage.exists(path),
  makeFolder: async path => storage.mkdir(path),
  async list(folder) {
    const names = (await storage.exists(folder)) ? await storage.readdir(folder) : []
    // The library reads the phone's own copy of the folder, which can lack the files of other devices.
    const inICloud = osName() === 'ios' ? await nativeHelper.listICloudFolder(folder) : []
    if (!inICloud && !names.length) throw new Error('iCloud has not answered')
    return [...new Set([...names, ...(inICloud ?? [])].map(nameBehindPlaceholder))]
  },
  download: path => waitUntilReadable({start: () => storage.triggerSync(path), read: () => storage.readFile(path)}),
  read: readWhole,
  write: async (path, text) => storage.writeFile(path, text),
  uploaded: async path => osName() !== 'ios' || waitUntil(() => nativeHelper.isUploadedToICloud(path)),
  remove: async path => storage.unlink(path),
  accessToken: () => token,
  setAccessToken(accessToken) {
    token = accessToken
    storage.setProviderOptions({accessToken})
  },
}

/** Android gives what has arrived when a connection breaks as if it were all, and a damaged backup is deleted. */
async function readWhole(path: string): Promise<string> {
  const [text, {size}] = await Promise.all([storage.readFile(path), storage.stat(path)])
  if (new TextEncoder().encode(text).length < Number(size)) throw new Error(`Only a part of ${path} has arrived`)
  return text
}

export const googleSignIn: GoogleSignIn = {
  configure({webClientId, scopes}) {
    // iOS reports an error unless it is given a client id of its own.
    if (osName() === 'android') GoogleSignin.configure({webClientId, scopes})
    else if (webClientId) GoogleSignin.configure({webClientId, iosClientId: webClientId, scopes})
  },
  async checkPlayServices() {
    await GoogleSignin.hasPlayServices({showPlayServicesUpdateDialog: true})
  },
  hasPreviousSignIn: () => GoogleSignin.hasPreviousSignIn(),
  grantedScopes: () => GoogleSignin.getCurrentUser()?.scopes ?? [],
  email: () => GoogleSignin.getCurrentUser()?.user.email,
  signInSilently: async () => void (await GoogleSignin.signInSilently()),
  signIn: async () => void (await GoogleSignin.signIn()),
  signOut: async () => void (await GoogleSignin.signOut()),
  getAccessToken: async () => (await GoogleSignin.getTokens()).accessToken,
  clearCachedAccessToken: async accessToken => void (await GoogleSignin.clearCachedAccessToken(accessToken)),
}
