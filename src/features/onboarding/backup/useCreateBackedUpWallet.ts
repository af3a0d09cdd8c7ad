import {useState} from 'react'
import {addKeyringAndactiveAndPersistAccounts} from '@/core/keyring/apis/apiMnemonic'
import {t} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {toastIndicator} from '@/ui/toast/toast'
import {useCreateAddressProc} from '../procedure/useCreateAddressProc'
import {openCreateSuccess} from '../success/openImportSuccess'

interface CreateBackedUpWalletOptions {
  /** The wallet does not have the password yet that was chosen on the way here. */
  delaySetPassword?: boolean
  /** Everything is stored. */
  onCreated: () => void
}

/** The wallet that the wizard is about to create. Until it is stored there is nothing of it on the device. */
export function useNewWallet({delaySetPassword = false, onCreated}: CreateBackedUpWalletOptions) {
  const {seedPharseData, addressList, confirmPassword, resetCreateAddressProc, isCreating} = useCreateAddressProc()
  // The procedure is reset as soon as the wallet is stored, while this sheet is still closing.
  const [mnemonics] = useState(seedPharseData)
  const [accounts] = useState(addressList ?? [])

  /** False when nothing may follow, which the person has been told. */
  const ensurePassword = async (visit: AbortSignal) => !delaySetPassword || confirmPassword(visit)

  async function storeWallet() {
    await addKeyringAndactiveAndPersistAccounts(mnemonics, '', [...accounts], true)
    // Whoever has only closed the sheet is still in the wizard, which has nothing left to do but lead on.
    const aborted = !isCreating(mnemonics)
    if (!aborted) {
      resetCreateAddressProc()
      onCreated()
    }
    const [first] = accounts
    if (!first) return
    openCreateSuccess({address: first.address, alias: first.aliasName, mnemonics, isFirstImport: true}, {aborted})
  }

  return {mnemonics, ensurePassword, storeWallet}
}

/** Creates the wallet whose seed phrase has been written down. */
export function useCreateBackedUpWallet(options: CreateBackedUpWalletOptions) {
  const {mnemonics, ensurePassword, storeWallet} = useNewWallet(options)

  async function create(visit: AbortSignal) {
    if (await ensurePassword(visit)) await storeWallet()
  }

  const {run: createWallet, isBusy: isCreating} = useVisitAction(create, {
    whileBusy: () => toastIndicator(t('page.newAddress.settingUp'), {duration: 1_000_000}),
  })

  return {mnemonics, isCreating, createWallet}
}
