import {osName} from '../os'
import type {CloudFault, CloudFiles, GoogleSignIn} from './Cloud'

export type UploadAnswer = 'upload' | 'damage' | 'fail'

interface Surroundings {
  storage: {
    getItem(key: string): string | null
    setItem(key: string, value: string): void
  }
  fault(): CloudFault
  /** Gives the mail address of the account that the person chose, or nothing after a cancel. */
  askToSignIn(): string | Promise<string>
  askToUpload(path: string): UploadAnswer | Promise<UploadAnswer>
}

/** By path. A folder has no text. */
type Entries = Record<string, string | null>

const ACCOUNT = 'ferno.simulation.googleAccount'
const TOKEN_PREFIX = 'simulated-token-'

/** Two, so that somebody can choose the wrong one. */
export const SIMULATED_ACCOUNTS = {usual: 'anna@example.com', other: 'anna.work@example.com'}

/** A cloud that never leaves this machine, with an account to sign in to. */
export function simulatedCloud(surroundings: Surroundings) {
  return {cloudFiles: simulatedFiles(surroundings), googleSignIn: simulatedSignIn(surroundings)}
}

function simulatedFiles({storage, fault, askToUpload}: Surroundings): CloudFiles {
  let token = ''
  // A token says whose files it opens.
  const key = () => `ferno.simulation.cloud.${osName() === 'ios' ? 'ios' : token.split(' ')[1]}`
  const save = (entries: Entries) => storage.setItem(key(), JSON.stringify(entries))

  function reach(): Entries {
    if (fault() === 'unavailable') throw new Error('The simulated cloud is not available')
    const isRefused = !token.startsWith(TOKEN_PREFIX) || fault() === 'refuses tokens'
    if (osName() === 'android' && isRefused) throw new Error('The simulated cloud refused the token')
    return JSON.parse(storage.getItem(key()) ?? '{}')
  }

  function reachFolder(folder: string): Entries {
    const entries = reach()
    if (folder && entries[folder] !== null) throw new Error(`There is no folder ${folder}`)
    return entries
  }

  return {
    isAvailable: async () => fault() !== 'unavailable',
    exists: async path => path in reach(),
    makeFolder: async path => save({...reachFolder(folderOf(path)), [path]: null}),
    async list(folder) {
      const paths = Object.keys(reach()).filter(path => folderOf(path) === folder)
      if (osName() === 'ios' && fault() === 'lists late') return []
      return paths.map(path => path.slice(folder.length + 1))
    },
    download: async path => path in reach() && fault() !== 'fails downloads',
    async read(path) {
      const text = reach()[path]
      if (typeof text !== 'string' || fault() === 'fails downloads') throw new Error(`Could not read ${path}`)
      return text
    },
    async write(path, text) {
      const answer = await askToUpload(path)
      if (answer === 'fail') throw new Error('The simulated upload failed')
      save({...reachFolder(folderOf(path)), [path]: answer === 'damage' ? damaged(text) : text})
    },
    uploaded: async path => path in reach() && !(osName() === 'ios' && fault() === 'holds uploads'),
    async remove(path) {
      const {[path]: _, ...others} = reach()
      save(others)
    },
    accessToken: () => token,
    setAccessToken(next) {
      token = next
    },
  }
}

function simulatedSignIn({storage, fault, askToSignIn}: Surroundings): GoogleSignIn {
  let tokenNumber = 1
  let scopes: string[] = []
  const email = () => storage.getItem(ACCOUNT) || undefined
  const isSignedIn = () => email() !== undefined
  const currentToken = () => `${TOKEN_PREFIX}${tokenNumber} ${email()}`
  return {
    configure(wanted) {
      scopes = wanted.scopes
    },
    async checkPlayServices() {
      if (fault() === 'unavailable') throw new Error('The simulated phone has no Google Play services')
    },
    hasPreviousSignIn: isSignedIn,
    grantedScopes: () => (isSignedIn() ? scopes : []),
    email,
    // A sign-in stays valid here, so there is nothing to renew.
    signInSilently: async () => {},
    signIn: async () => storage.setItem(ACCOUNT, await askToSignIn()),
    signOut: async () => storage.setItem(ACCOUNT, ''),
    async getAccessToken() {
      if (!isSignedIn()) throw new Error('Nobody is signed in')
      return currentToken()
    },
    async clearCachedAccessToken(token) {
      if (token === currentToken()) tokenNumber++
    },
  }
}

function folderOf(path: string): string {
  return path.slice(0, path.lastIndexOf('/'))
}

/** One digit from the middle on is changed, so the file still looks whole. */
function damaged(text: string): string {
  const middle = Math.floor(text.length / 2)
  return text.slice(0, middle) + text.slice(middle).replace(/\d/, digit => (digit === '1' ? '2' : '1'))
}
