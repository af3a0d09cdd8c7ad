import {use} from 'react'
import {Text} from 'react-native'
import {loadFiles} from '@/platform/files'

const PASSWORD = '11111111'

/** Puts a wallet into the browser's storage, so that a measurement finds one that has to be unlocked. */
async function makeWallet(): Promise<string> {
  await loadFiles()
  const {keyringService} = await import('@/core/container')
  const {KEYRING_TYPE} = await import('@/core/keyring/keyringTypes')
  await keyringService.boot(PASSWORD)
  const mnemonic = keyringService.generateMnemonic()
  const keyring = await keyringService.addNewKeyring(KEYRING_TYPE.HdKeyring, {mnemonic})
  await keyringService.addNewAccount(keyring)
  return 'The wallet is there'
}

const made = makeWallet()

export function Root() {
  return <Text>{use(made)}</Text>
}
