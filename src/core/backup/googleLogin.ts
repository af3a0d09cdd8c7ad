import {FIREBASE_WEBCLIENT_ID} from '@/core/foundation/config/constants'
import {sleep} from '@/core/foundation/sleep'
import {cloudFiles, googleSignIn} from '@/platform/cloud'
import {osName} from '@/platform/os'
import {BACKUP_FOLDER} from './backupFile'

const DRIVE_APP_DATA_SCOPE = 'https://www.googleapis.com/auth/drive.appdata'
const MAX_REFRESHES = 3
const TOKEN_CHECK_TIME = 5000

/** Gives Google Drive a token that works, and asks the person if it must. iCloud needs none. */
export async function loginIfNeeded(): Promise<{needLogin: boolean; accessToken: string}> {
  configure()
  if (osName() === 'ios') return {needLogin: false, accessToken: ''}
  await googleSignIn.checkPlayServices()

  // Whatever fails here leaves no token, and that is reported below.
  let accessToken = await signIn().catch(() => '')
  for (let refreshes = 0; (await checkTokenIsExpired()) && refreshes < MAX_REFRESHES; refreshes++) {
    accessToken = await refreshAccessToken().catch(() => '')
  }
  if (!accessToken) throw new Error('login failed')
  return {needLogin: true, accessToken}
}

/** Never asks the person. Gives the token, or nothing when nobody was signed in before. */
export async function renewPreviousLogin(): Promise<string | undefined> {
  if (!googleSignIn.hasPreviousSignIn()) return undefined
  configure()
  await googleSignIn.signInSilently()
  return takeToken()
}

export async function logout() {
  configure()
  await googleSignIn.signOut()
  await dropToken()
}

function configure() {
  googleSignIn.configure({webClientId: FIREBASE_WEBCLIENT_ID, scopes: [DRIVE_APP_DATA_SCOPE]})
}

async function signIn(): Promise<string> {
  if (!mayUseDrive()) await googleSignIn.signIn()
  return takeToken()
}

/** Google lets people sign in without ticking the box for Google Drive. Then no token opens it. */
function mayUseDrive(): boolean {
  return googleSignIn.grantedScopes().includes(DRIVE_APP_DATA_SCOPE)
}

/** Google Drive tells of a dead token only by failing a call, or by never answering it. */
async function checkTokenIsExpired(): Promise<boolean> {
  const answered = new AbortController()
  const hasFailed = cloudFiles.exists(BACKUP_FOLDER).then(
    () => false,
    () => true,
  )
  const isLate = sleep(TOKEN_CHECK_TIME, answered.signal).then(() => true)
  return Promise.race([hasFailed, isLate]).finally(() => answered.abort())
}

async function refreshAccessToken(): Promise<string> {
  await dropToken()
  return takeToken()
}

async function takeToken(): Promise<string> {
  if (!mayUseDrive()) throw new Error('Google Drive is not allowed')
  const token = await googleSignIn.getAccessToken()
  cloudFiles.setAccessToken(token)
  return token
}

async function dropToken() {
  const token = cloudFiles.accessToken()
  if (token) await googleSignIn.clearCachedAccessToken(token)
  cloudFiles.setAccessToken('')
}
