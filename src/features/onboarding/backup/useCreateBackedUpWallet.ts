import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {messageOf} from '@/core/foundation/errors'
import {addKeyringAndactiveAndPersistAccounts, removePreMnemonics} from '@/core/keyring/apis/apiMnemonic'
import {useRefState} from '@/ui/hooks/useRefState'
import {toast, toastIndicator} from '@/ui/toast/toast'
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
  const {t} = useTranslation()
  const {seedPharseData, addressList, confirmPassword, resetCreateAddressProc} = useCreateAddressProc()
  // The procedure is reset as soon as the wallet is stored, while this sheet is still closing.
  const [mnemonics] = useState(seedPharseData)
  const [accounts] = useState(addressList ?? [])
  const {state: isCreating, stateRef: isBusy, setRefState: setIsCreating} = useRefState(false)

  async function create() {
    if (delaySetPassword && !(await confirmPassword())) return
    await addKeyringAndactiveAndPersistAccounts(mnemonics, '', [...accounts], true)
    await removePreMnemonics()
    resetCreateAddressProc()
    onCreated()
    const [first] = accounts
    if (first) openCreateSuccess({address: first.address, alias: first.aliasName, mnemonics, isFirstImport: true})
  }

  async function createWallet() {
    if (isBusy.current) return
    setIsCreating(true)
    const hideToast = toastIndicator('Setting up address', {duration: 1_000_000})
    try {
      await create()
    } catch (error) {
      toast.error(t(messageOf(error)))
    } finally {
      hideToast()
      setIsCreating(false)
    }
  }

  return {mnemonics, isCreating, createWallet}
}
