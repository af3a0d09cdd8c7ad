import {osName} from '../os'
import type {CloudFault, CloudFiles, GoogleSignIn} from './Cloud'

export type UploadAnswer = 'upload' | 'damage' | 'fail'

interface Surroundings {
  storage: {
    getItem(key: string): string | null
    setItem(key: string, value: string): void
  }
  fault(): CloudFault
  askToSignIn(): boolean | Promise<boolean>
  askToUpload(path: string): UploadAnswer | Promise<UploadAnswer>
}

/** By path. A folder has no text. */
type Entries = Record<string, string | null>

const SIGNED_IN = 'ferno.simulation.googleSignIn'
const TOKEN_PREFIX = 'simulated-token-'

/** A cloud that never leaves this machine, with an account to sign in to. */
export function simulatedCloud(surroundings: Surroundings) {
  return {cloudFiles: simulatedFiles(surroundings), googleSignIn: simulatedSignIn(surroundings)}
}

function simulatedFiles({storage, fault, askToUpload}: Surroundings): CloudFiles {
  let token = ''
  const key = () => `ferno.simulation.cloud.${osName()}`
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
      const paths = Object.keys(reachFolder(folder)).filter(path => folderOf(path) === folder)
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
  const isSignedIn = () => storage.getItem(SIGNED_IN) === 'true'
  const currentToken = () => `${TOKEN_PREFIX}${tokenNumber}`
  return {
    configure() {},
    async checkPlayServices() {
      if (fault() === 'unavailable') throw new Error('The simulated phone has no Google Play services')
    },
    hasPreviousSignIn: isSignedIn,
    hasUser: isSignedIn,
    // A sign-in stays valid here, so there is nothing to renew.
    signInSilently: async () => {},
    signIn: async () => storage.setItem(SIGNED_IN, String(await askToSignIn())),
    signOut: async () => storage.setItem(SIGNED_IN, 'false'),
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
