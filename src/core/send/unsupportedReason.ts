/*
 * Looks for a reason to refuse a token for a recipient, trying the exchange, then Safes, then
 * other contracts; the first that applies decides. Undefined means no objection was found, also
 * when nothing is known of the recipient.
 */
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {TextKey} from '@/i18n'

/** Why the token could be lost on its way to this recipient, if anything speaks against it. */
export function unsupportedReason(
  token: Pick<TokenItem, 'chain' | 'cex_ids'>,
  recipient: Pick<AddrDescription, 'cex' | 'contract'> | undefined,
): TextKey | undefined {
  const exchange = recipient?.cex?.id
  // A token without a list of exchanges counts as unsupported by each of them.
  if (exchange) return has(token.cex_ids ?? [], exchange) ? undefined : 'page.sendToken.noSupprotTokenForDex'

  const contracts = recipient?.contract ?? {}
  const chains = Object.keys(contracts)
  const safeChains = chains.filter(chain => contracts[chain]?.multisig)
  if (safeChains.length && !has(safeChains, token.chain)) return 'page.sendToken.noSupprotTokenForSafe'
  // An address with no known contract has no chains to compare, so it passes.
  return chains.length && !has(chains, token.chain) ? 'page.sendToken.noSupportTokenForChain' : undefined
}

function has(ids: readonly string[], id: string): boolean {
  return ids.some(each => each.toLowerCase() === id.toLowerCase())
}
