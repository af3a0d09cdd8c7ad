import {deleteItemAsync, getItemAsync, setItemAsync} from 'expo-secure-store'
import {appState, onAppState} from '../appState'
import {type KeychainItem, type KeychainPrompt, keychainError} from './Keychain'

/** How the library tells of a refusal. The system's own words come last. */
const REFUSAL = /Could not Authenticate the user: (User canceled)?[^.]*\. (.+)/s

/**
 * What only biometrics release on Android. The key that `react-native-keychain` makes there also opens to the phone's PIN,
 * and to every finger that is added later. This one wants a finger for each use, storing included, and dies once the
 * enrolled fingers change: the item then counts as gone.
 */
export const androidBiometrics = {
  async store({service, username, password}: KeychainItem, prompt: KeychainPrompt): Promise<void> {
    await inFront()
    await withCodes(setItemAsync(service, JSON.stringify({username, password}), options(service, prompt)))
  },
  async read(service: string, prompt: KeychainPrompt): Promise<KeychainItem | null> {
    await inFront()
    const item = await withCodes(getItemAsync(service, options(service, prompt)))
    return item === null ? null : {service, ...JSON.parse(item)}
  },
  delete: (service: string): Promise<void> => deleteItemAsync(service, {keychainService: service}),
}

const options = (keychainService: string, {title}: KeychainPrompt) => ({
  keychainService,
  requireAuthentication: true,
  authenticationPrompt: title,
})

/**
 * Android drops a question that is put while the app is out of sight. The library would wait for its answer for ever, and
 * refuse every later question.
 */
async function inFront(): Promise<void> {
  if (appState() === 'active') return
  await new Promise<void>(resolve => {
    const stop = onAppState(state => {
      if (state !== 'active') return
      stop()
      resolve()
    })
  })
}

async function withCodes<Result>(call: Promise<Result>): Promise<Result> {
  try {
    return await call
  } catch (error) {
    const {message} = error as Error
    const [, isCancelled, text = message] = REFUSAL.exec(message) ?? []
    throw keychainError(isCancelled ? 10 : 0, text)
  }
}
