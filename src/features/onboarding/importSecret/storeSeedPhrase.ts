import {requestKeyring} from '@/core/keyring/apis/apiKeyring'
import {activeAndPersistAccountsByMnemonics, generateKeyringWithMnemonic} from '@/core/keyring/apis/apiMnemonic'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'

interface StoredSeedPhrase {
  keyringId: number
  isExistedKR: boolean
  /** Missing when the wallet had addresses of the phrase already: nothing was added then. */
  firstAddress?: string
}

/** Brings a seed phrase without a passphrase into the wallet, with its first address. */
export async function storeSeedPhrase(phrase: string): Promise<StoredSeedPhrase> {
  const stored = await generateKeyringWithMnemonic(phrase, '', true)
  const held = await requestKeyring(KEYRING_TYPE.HdKeyring, 'getAccounts', stored.keyringId)
  if (held?.length) return stored

  const [first] = (await requestKeyring(KEYRING_TYPE.HdKeyring, 'getAddresses', stored.keyringId, 0, 1)) ?? []
  if (!first) throw new Error('background.error.phraseWithoutAddress')
  await activeAndPersistAccountsByMnemonics(phrase, '', [first], true)
  return {...stored, firstAddress: first.address}
}
