/*
 * Gives a handler that asks for a passphrase, reads the keyring id and the mnemonics, then opens
 * the import screen with them.
 */
import {getMnemonicFromPublicKey, getMnemonicKeyRingIdFromPublicKey} from '@/core/keyring/apis/apiMnemonic'
import {toastUnlessGivenUp, useEnterPassphraseModal} from '@/features/accounts/useEnterPassphraseModal'
import {openImportMoreScreen} from '@/features/importMore/openImportMoreScreen'
import {useVisitAction} from '@/ui/hooks/useVisitAction'

/** Leads to the further addresses of the seed phrase with this public key, once its passphrase is known. */
export function useAddSeedPhraseAddress() {
  const askForPassphrase = useEnterPassphraseModal('publickey')

  async function handleAddSeedPhraseAddress(visit: AbortSignal, publicKey: string) {
    if (!publicKey) return
    // Comes first, so that a rejected prompt ends the run before the mnemonics are read.
    const passphrase = await askForPassphrase(publicKey)
    const keyringId = await getMnemonicKeyRingIdFromPublicKey(publicKey)
    const mnemonics = await getMnemonicFromPublicKey(publicKey)
    // Tested after the last await, since the visit may end during each of them.
    if (!visit.aborted) openImportMoreScreen({mnemonics, passphrase}, keyringId)
  }

  return useVisitAction(handleAddSeedPhraseAddress, {onError: toastUnlessGivenUp}).run
}
