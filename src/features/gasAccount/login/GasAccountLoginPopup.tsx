/*
 * Lets the person pick a wallet and logs its gas account in from within the sheet. A pick runs
 * through a fixed order: the passphrase where one is needed, the change of the scene's account,
 * the logout, and the login; then the sheet closes and a toast tells of it. The signal of the
 * visit is checked after the passphrase and after the logout, so a closed sheet stops the run
 * there.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {isUnanswered} from '@/core/foundation/api/fetchBody'
import {isSameAddress} from '@/core/foundation/format/address'
import {LogoutRefused, useGasAccountMethods} from '@/core/gasAccount/gasAccountLogin'
import {useGasAccountSign} from '@/core/gasAccount/gasAccountSig'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {PassphraseNotGiven, useEnterPassphraseModal} from '@/features/accounts/useEnterPassphraseModal'
import {ColumnTitles} from '@/ui/components/ColumnTitles'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {ControlledSheet2024} from '@/ui/sheets/ControlledSheet2024'
import {toast} from '@/ui/toast/toast'
import {SelectGasAccountList} from '../parts/SelectGasAccountList'
import {useAccountSheetHeight} from '../parts/sheetHeights'

interface GasAccountLoginPopupProps {
  visible: boolean
  onClose: () => void
}

export function GasAccountLoginPopup({visible, onClose}: GasAccountLoginPopupProps) {
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  return (
    <ControlledSheet2024 visible={visible} onClose={onClose} height={useAccountSheetHeight(accounts.length)}>
      <WalletChoice accounts={accounts} onLogin={onClose} />
    </ControlledSheet2024>
  )
}

function WalletChoice({accounts, onLogin}: {accounts: readonly Account[]; onLogin: () => void}) {
  const {t} = useTranslation()
  // The list marks the account whose login is under way, and otherwise the one logged in now, if
  // it is among the accounts.
  const {accountId} = useGasAccountSign()
  const {pick, picked} = useLoginWith(onLogin)
  return (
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
      isBusy={picked !== undefined}
      onChange={pick}
    />
  )
}

/** `picked` is the account whose login is under way. Closing the sheet gives it up. */
function useLoginWith(onLogin: () => void) {
  const {t} = useTranslation()
  const {login, logout} = useGasAccountMethods()
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const enterPassphrase = useEnterPassphraseModal('address')
  const [picked, setPicked] = useState<Account>()

  async function switchTo(visit: AbortSignal, account: Account) {
    setPicked(account)
    // Comes before anything is changed: if the passphrase is not given, this throws and the
    // present login stays as it was.
    if (account.type === KEYRING_TYPE.HdKeyring) await enterPassphrase(account.address)
    if (visit.aborted) return
    await switchSceneCurrentAccount('ZodOveraze', account)
    // A refused logout brings a toast, and the run goes on to the login. Any other error ends the
    // run, as does a refusal once the sheet is closed.
    await logout().catch(error => {
      if (visit.aborted || !(error instanceof LogoutRefused)) throw error
      toast.info(t('page.gasAccount.pleaseRetry'))
    })
    // A falsy answer from `login` ends the run without a toast and leaves the sheet open.
    if (visit.aborted || !(await login(account, visit))) return
    onLogin()
    toast.success(t('page.gasAccount.loginSuccess'))
  }
  // A passphrase that was not given is the person's own decision and needs no message. A request
  // without an answer shows its own text, any other error the general one.
  const {run, isBusy} = useVisitAction(switchTo, {
    onError: error =>
      error instanceof PassphraseNotGiven ||
      toast.error(isUnanswered(error) ? error.message : t('page.gasAccount.loginFailed')),
  })
  // The state itself is not cleared after a run. Hiding it when idle lets the list fall back to
  // the account logged in, for example after a failure.
  return {pick: run, picked: isBusy ? picked : undefined}
}
