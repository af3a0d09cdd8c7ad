/*
 * Gives the pending detail its three actions: to speed up, to cancel on chain and to withdraw a
 * request. `run` looks the group up afresh and stops with a toast if nothing can be replaced. A
 * withdrawal then needs only the request's id, while a replacement is signed by the account that
 * owns the group.
 */
import {useTranslation} from 'react-i18next'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {ignoreUserRejection} from '@/core/foundation/ProviderError'
import {owningAccount} from '@/core/history/detail/owningAccount'
import {findReplaceable, type Replacement, sendReplacement, withdrawRequest} from '@/core/history/replace/replacements'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import {useAction} from '@/ui/hooks/useAction'
import {toast} from '@/ui/toast/toast'

/** What can be done about a pending group, one thing at a time. */
export function usePendingActions(shown: TransactionGroup, onReplaced?: () => void) {
  const {t} = useTranslation()
  const {accounts} = useAccounts({disableAutoFetch: true})
  const {switchSceneSigningAccount} = useSwitchSceneCurrentAccount()

  // Returns undefined once it has shown the toast, so callers need only test the result.
  function findOrExplain(): TransactionGroup | undefined {
    const group = findReplaceable(shown)
    if (!group) toast.info(t('page.activities.signedTx.tips.canNotCancel'))
    return group
  }

  async function replace(kind: Replacement, group: TransactionGroup) {
    const account = owningAccount(accounts, group)
    if (!account) throw new Error(t('page.signTx.canOnlyUseImportedAddress'))
    // The scene has to sign with the owner before the replacement is sent. `finally` sets it back
    // to null whether the sending succeeds or fails.
    await switchSceneSigningAccount('MultiHistory', account)
    await sendReplacement(kind, group, account)
      .catch(ignoreUserRejection)
      .finally(() => switchSceneSigningAccount('MultiHistory', null))
  }

  async function withdraw({maxGasTx: {reqId}}: TransactionGroup) {
    if (!reqId) return
    await withdrawRequest(reqId)
    toast.success(t('page.activities.signedTx.message.cancelSuccess'))
  }

  const {run, isBusy} = useAction(async (kind: Replacement | 'withdraw') => {
    const group = findOrExplain()
    // `onReplaced` runs after a failure too, but not when no group was found.
    if (group) await (kind === 'withdraw' ? withdraw(group) : replace(kind, group)).finally(onReplaced)
  })
  return {run, isBusy, findOrExplain}
}
