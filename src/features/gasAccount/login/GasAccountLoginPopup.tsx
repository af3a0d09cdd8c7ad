import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {isSameAddress} from '@/core/foundation/format/address'
import {LogoutRefused, useGasAccountMethods} from '@/core/gasAccount/gasAccountLogin'
import {useGasAccountSign} from '@/core/gasAccount/gasAccountSig'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {PassphraseNotGiven, useEnterPassphraseModal} from '@/features/accounts/useEnterPassphraseModal'
import {ColumnTitles} from '@/ui/components/ColumnTitles'
import {useAction} from '@/ui/hooks/useAction'
import {ControlledSheet2024} from '@/ui/sheets/ControlledSheet2024'
import {toast} from '@/ui/toast/toast'
import {SelectGasAccountList} from '../parts/SelectGasAccountList'
import {useAccountSheetHeight} from '../parts/sheetHeights'

interface GasAccountLoginPopupProps {
  visible: boolean
  onClose: () => void
  onLogin: () => Promise<void>
}

export function GasAccountLoginPopup({visible, onClose, onLogin}: GasAccountLoginPopupProps) {
  const {t} = useTranslation()
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  const {accountId} = useGasAccountSign()
  const {pick, picked} = useLoginWith(onLogin)
  return (
    <ControlledSheet2024 visible={visible} onClose={onClose} height={useAccountSheetHeight(accounts.length)}>
      <SelectGasAccountList
        isGasAccount
        title={t('component.gasAccount.loginConfirmModal.title')}
        listHeader={
          <ColumnTitles
            left={t('page.gasAccount.gasAccountList.wallet')}
            right={t('page.gasAccount.gasAccountList.gasAccountBalance')}
          />
        }
        value={picked ?? accounts.find(({address}) => isSameAddress(address, accountId))}
        onChange={pick}
      />
    </ControlledSheet2024>
  )
}

/** `picked` is the account whose login is under way. */
function useLoginWith(onLogin: () => Promise<void>) {
  const {t} = useTranslation()
  const {login, logout} = useGasAccountMethods()
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const enterPassphrase = useEnterPassphraseModal('address')
  const [picked, setPicked] = useState<Account>()

  async function switchTo(account: Account) {
    setPicked(account)
    if (account.type === KEYRING_TYPE.HdKeyring) await enterPassphrase(account.address)
    await switchSceneCurrentAccount('ZodOveraze', account)
    await logout().catch(error => {
      if (!(error instanceof LogoutRefused)) throw error
      toast.info(error.message)
    })
    await login(account)
    await onLogin()
    toast.success(t('page.gasAccount.loginSuccess'))
  }
  const {run, isBusy} = useAction(switchTo, {
    onError: error => error instanceof PassphraseNotGiven || toast.error(t('page.gasAccount.loginFailed')),
  })
  return {pick: run, picked: isBusy ? picked : undefined}
}
