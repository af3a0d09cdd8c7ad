import {getMnemonicFromPublicKey, getMnemonicKeyRingIdFromPublicKey} from '@/core/keyring/apis/apiMnemonic'
import {toastUnlessGivenUp, useEnterPassphraseModal} from '@/features/accounts/useEnterPassphraseModal'
import {openImportMoreScreen} from '@/features/importMore/openImportMoreScreen'
import {useAction} from '@/ui/hooks/useAction'

/** Leads to the further addresses of the seed phrase with this public key, once its passphrase is known. */
export function useAddSeedPhraseAddress() {
  const askForPassphrase = useEnterPassphraseModal('publickey')

  async function handleAddSeedPhraseAddress(publicKey: string) {
    if (!publicKey) return
    const passphrase = await askForPassphrase(publicKey)
    const keyringId = await getMnemonicKeyRingIdFromPublicKey(publicKey)
    openImportMoreScreen({mnemonics: await getMnemonicFromPublicKey(publicKey), passphrase}, keyringId)
  }

  return useAction(handleAddSeedPhraseAddress, {onError: toastUnlessGivenUp}).run
}
