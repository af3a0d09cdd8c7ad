/** What happens to the networks that a person added, beyond their own service. */

import {numberToHex} from 'viem/utils'
import {
  customTestnetService,
  dappService,
  preferenceService,
  transactionBroadcastWatcherService,
  transactionHistoryService,
  transactionWatcherService,
} from '@/core/container'
import {updateDappChain} from '@/core/dapps/dappChain'
import {openapi} from '@/core/foundation/api/openapi'
import type {Chain, ChainId} from '@/core/foundation/chains/Chain'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import type {TestnetChainBase} from '@/core/foundation/chains/createTestnetChain'
import {findChain} from '@/core/foundation/chains/findChain'
import {isFresh} from '@/core/foundation/isFresh'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'

/** How far one node of a network may be behind another. */
const MOST_LAG_MS = 60_000

export async function addCustomTestnet(
  input: TestnetChainBase,
  context?: {ga?: {source?: string}; visit?: AbortSignal},
) {
  const added = await customTestnetService.add(input, context?.visit)
  if (!('error' in added)) {
    const label = `${context?.ga?.source || 'setting'}_${input.id}`
    void matomoRequestEvent({category: 'Custom Network', action: 'Success Add Network', label})
  }
  return added
}

export function removeCustomTestnet(chainId: ChainId) {
  const chain = findChain({id: chainId})
  customTestnetService.remove(chainId)
  preferenceService.forgetGasSelection(chainId)
  if (!chain) return
  forgetChain(chain)
  moveSitesFrom(chain)
}

export async function getCustomTestnetNonce({address, chainId}: {address: string; chainId: ChainId}) {
  const mined = await customTestnetService.getTransactionCount({address, chainId, blockTag: 'latest'})
  // Another address may have paid on the new chain already.
  if (await hasBegunAnew({address, chainId, mined})) forgetSentBefore({address, chainId})
  return {mined, recommendNonce: numberToHex(transactionHistoryService.getNonceByChain(address, chainId, mined))}
}

/** Networks of the person's transactions that the wallet does not know, as the public list describes them. */
export async function getUsedCustomTestnetChainList() {
  const unknown = transactionHistoryService.getChainIds().filter(id => !findChain({id}))
  return openapi.getChainListByIds({ids: unknown.join(',')})
}

function forgetChain(chain: Chain) {
  // What has ended tells which networks the person has used, and so may want back.
  transactionHistoryService.forget({chainId: chain.id, isPending: true})
  transactionWatcherService.forgetChain(chain.enum)
  transactionBroadcastWatcherService.forgetChain(chain.id)
}

/** The chain has begun anew since: what the address had sent to it says nothing about the next nonce. */
function forgetSentBefore(restart: {address: string; chainId: ChainId}) {
  transactionHistoryService.forget(restart)
  transactionWatcherService.removeLocalPendingTx(restart)
  transactionBroadcastWatcherService.removeLocalPendingTx(restart)
}

/** A site that did not hear of it would go on building payments for the deleted network, to be signed on Ethereum. */
function moveSitesFrom(chain: Chain) {
  const sites = Object.values(dappService.getDapps()).filter(site => site.chainId === chain.enum)
  for (const site of sites) updateDappChain({...site, chainId: CHAINS_ENUM.ETH})
}

/**
 * Whether the node, which counts `mined` transactions of the address, has lost those that it had mined, as a local one
 * does when it is restarted. One that only lags behind lacks the newest for a moment, and may have dropped the oldest.
 */
async function hasBegunAnew({address, chainId, mined}: {address: string; chainId: ChainId; mined: number}) {
  const completed = transactionHistoryService
    .getTransactionGroups({address, chainId})
    .filter(group => group.isCompleted && group.maxGasTx.hash)
    .sort((a, b) => a.nonce - b.nonce)
  const [oldest, newest] = [completed[0], completed.at(-1)]
  if (!newest || newest.nonce < mined || isFresh(newest.completedAt ?? 0, MOST_LAG_MS)) return false
  const hashes = [oldest, newest].flatMap(group => group?.maxGasTx.hash ?? [])
  const known = await Promise.all(hashes.map(hash => customTestnetService.knowsTransaction({chainId, hash})))
  return !known.includes(true)
}
