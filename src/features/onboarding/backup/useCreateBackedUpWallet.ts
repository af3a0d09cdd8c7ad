import {useState} from 'react'
import {addKeyringAndactiveAndPersistAccounts, removePreMnemonics} from '@/core/keyring/apis/apiMnemonic'
import {useAction} from '@/ui/hooks/useAction'
import {toastIndicator} from '@/ui/toast/toast'
import {useCreateAddressProc} from '../procedure/useCreateAddressProc'
import {openCreateSuccess} from '../success/openImportSuccess'

interface CreateBackedUpWalletOptions {
  /** The wallet does not have the password yet that was chosen on the way here. */
  delaySetPassword?: boolean
  /** Everything is stored. */
  onCreated: () => void
}

/** Creates the wallet whose seed phrase has been backed up. Until then there was nothing of it on the device. */
export function useCreateBackedUpWallet({delaySetPassword = false, onCreated}: CreateBackedUpWalletOptions) {
  const {seedPharseData, addressList, confirmPassword, resetCreateAddressProc} = useCreateAddressProc()
  // The procedure is reset as soon as the wallet is stored, while this sheet is still closing.
  const [mnemonics] = useState(seedPharseData)
  const [accounts] = useState(addressList ?? [])

  async function create() {
    if (delaySetPassword && !(await confirmPassword())) return
    await addKeyringAndactiveAndPersistAccounts(mnemonics, '', [...accounts], true)
    await removePreMnemonics()
    resetCreateAddressProc()
    onCreated()
    const [first] = accounts
    if (first) openCreateSuccess({address: first.address, alias: first.aliasName, mnemonics, isFirstImport: true})
  }

  const {run: createWallet, isBusy: isCreating} = useAction(create, {
    whileBusy: () => toastIndicator('Setting up address', {duration: 1_000_000}),
  })

  return {mnemonics, isCreating, createWallet}
}
