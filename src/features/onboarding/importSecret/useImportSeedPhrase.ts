/*
 * Supplies the shared import hook with what is particular to a seed phrase. The phrase is stored
 * first, and the outcome decides where to go: a new first address leads to the success screen, a
 * phrase already in use to the offer of more addresses.
 */
import {withoutInvisible} from '@/core/foundation/format/withoutInvisible'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {secretHolder} from '@/core/keyring/secretHolder'
import {openImportMoreScreen} from '@/features/importMore/openImportMoreScreen'
import {useShowImportMoreAddressPopup} from '@/features/importMore/useShowImportMoreAddressPopup'
import {type Design, openImportSuccess} from '../success/openImportSuccess'
import {findPhraseProblem, nameUnknownWords, normalisePhrase} from './phraseChecks'
import {storeSeedPhrase} from './storeSeedPhrase'
import {useSecretImport} from './useSecretImport'

const type = KEYRING_TYPE.HdKeyring

/** Adds the first address of a seed phrase. Of a phrase that the wallet uses already it offers more. */
export function useImportSeedPhrase(design: Design) {
  const {showImportMorePopup} = useShowImportMoreAddressPopup()

  async function importSecret(mnemonics: string, visit: AbortSignal) {
    // Storing does not ask whether the screen is still open, so a phrase is kept even when the
    // person has left. Only the navigation afterwards depends on the visit.
    const {firstAddress, keyringId, isExistedKR} = await storeSeedPhrase(mnemonics)
    const held = {mnemonics, passphrase: ''}
    if (firstAddress) {
      const added = {type, brandName: type, address: [firstAddress], isFirstImport: true}
      openImportSuccess(design, {...added, secret: secretHolder.put(held), keyringId, isExistedKR}, visit)
    } else if (!visit.aborted) {
      if (design === 'classic') openImportMoreScreen(held, keyringId)
      else showImportMorePopup({type, brand: type, ...held, keyringId})
    }
    // True in both cases, so the shared hook empties the text even when nothing was added.
    return true
  }

  // For the 2024 screens 'one,\n two' is read as 'one two', while the classic reading keeps line
  // breaks. Where explainFailure finds no unknown word, the import's own error is shown.
  return useSecretImport(design, {
    // SLIP-39 shares stand one a line, so they pass only through the classic screen.
    read: text => (design === 'classic' ? withoutInvisible(text) : normalisePhrase(text)),
    findProblem: findPhraseProblem,
    importSecret,
    explainFailure: nameUnknownWords,
    confirmStep: REPORT_TIMEOUT_ACTION_KEY.IMPORT_SEED_PHRASE_CONFIRM,
    isSlow: true,
  })
}
