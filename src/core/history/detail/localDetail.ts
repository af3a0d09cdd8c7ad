import type {Account} from '@/core/accounts/Account'
import {filterMyAccounts} from '@/core/accounts/accountUtils'
import {findChain} from '@/core/foundation/chains/findChain'
import {present} from '@/core/foundation/lists'
import type {Detail, DetailRow} from './Detail'
import {type LocalContext, localViewOf} from './localViews'
import {owningAccount} from './owningAccount'
import {dateRow, gasFeeRow} from './parts'

/** The detail of what this wallet sent. Its transaction with the highest gas price speaks for a group. */
export function localDetail(
  opened: Omit<LocalContext, 'chain' | 'account'>,
  accounts: readonly Account[],
): Detail | undefined {
  const {group} = opened
  const {maxGasTx: tx, hasFailed} = group
  const isPending = group.isPending && !group.isWithdrawed
  const chain = findChain({id: group.chainId})
  const account = owningAccount(filterMyAccounts(accounts), group)
  const {summary, grant, followUp, ...view} = localViewOf({...opened, chain, account})
  if (view.needsChain && !chain) return undefined

  const rows = present<DetailRow>([
    !isPending && tx.completedAt && dateRow(tx.completedAt, opened.t),
    {label: 'Status', type: 'status', status: hasFailed ? 0 : 1, isPending},
    isPending && {type: 'pending', group},
    ...(view.beforeChain ?? []),
    {label: 'Chain', type: 'chain'},
    {label: 'From', type: 'address', address: tx.address},
    ...(view.afterSender ?? []),
    tx.gasUSDValue && gasFeeRow(tx.gasTokenCount, tx.gasTokenSymbol, tx.gasUSDValue),
    tx.hash && {label: 'Hash', type: 'hash', hash: tx.hash},
  ])
  // A Safe can revoke too.
  const revoke = grant && !isPending ? {grant, account: owningAccount(accounts, group)} : undefined
  return {chain, account, summary, isFaded: hasFailed && Boolean(view.movesAssets), rows, revoke, followUp}
}
