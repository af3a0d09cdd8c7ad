import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {ignoreUserRejection} from '@/core/foundation/ProviderError'
import {makeNonceFiller} from '@/core/history/alerts/makeNonceFiller'
import type {TxGroupKey} from '@/core/history/sent/txRecords'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {useAction} from '@/ui/hooks/useAction'
import {useReturnHome} from '../useReturnHome'

/** Asks to sign a transaction with a skipped nonce, and returns to the home however that ends. */
export function useFillNonce() {
  const returnHome = useReturnHome()
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  const {switchSceneSigningAccount} = useSwitchSceneCurrentAccount()

  return useAction(async (skipped: TxGroupKey) => {
    const request = await makeNonceFiller(skipped, accounts).catch(ignoreUserRejection)
    if (!request) return
    await switchSceneSigningAccount('MultiHistory', request.account)
    await sendRequest(request)
      .catch(ignoreUserRejection)
      .finally(async () => {
        await switchSceneSigningAccount('MultiHistory', null)
        returnHome()
      })
  }).run
}
