import {transactionHistoryService} from '@/core/container'
import type {BalanceAccount} from '@/core/portfolio/balances/balanceAccounts'
import {useAccountsBalance} from '@/core/portfolio/balances/useAccountsBalance'

/** No address holds anything, and none has sent anything. A balance that was never read does not count as empty. */
export function useIsWalletUnused(): boolean {
  const {balanceAccounts} = useAccountsBalance()
  return balanceAccounts.length > 0 && balanceAccounts.every(isUnused)
}

function isUnused({address, balance, status}: BalanceAccount): boolean {
  return status === 'success' && balance === 0 && !transactionHistoryService.getTransactionGroups({address}).length
}
