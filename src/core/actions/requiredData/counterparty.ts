/*
 * Asks the remote API about the other party of an action, be it a contract or a spender of tokens
 * or NFTs. Each exported fetcher creates its own `Lookups` and shares it with
 * `lookUpCounterparty`, so the failures of all its questions end up in one record. The questions
 * run side by side, and `outcome()` has to be read after they have ended, or a late failure would
 * be lost.
 */
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ContractRequireData, SpenderRequireData} from '../ActionRequireData'
import {getProtocol} from '../getProtocol'
import type {ActionFetchContext} from './ActionFetchContext'
import {Lookups} from './Lookups'

export async function fetchContract(context: ActionFetchContext, id: string): Promise<ContractRequireData> {
  const lookups = new Lookups()
  // `isEOA` is taken out so that the spread does not carry it into a contract's record.
  const {isEOA, ...facts} = await lookUpCounterparty(context, id, lookups)
  return {id, ...facts, ...lookups.outcome()}
}

/** The spender, and what the sender holds of the given tokens. A holding that could not be read is left out. */
export async function fetchTokenSpender(
  context: ActionFetchContext,
  spender: string,
  tokens: readonly TokenItem[],
): Promise<{spender: SpenderRequireData; holdings: TokenItem[]}> {
  const {apiProvider: api, chainId, sender} = context
  const lookups = new Lookups()
  const [facts, trustValue, holdings] = await Promise.all([
    lookUpCounterparty(context, spender, lookups),
    lookups.ask('trustValue', api.tokenApproveTrustValue(spender, chainId), 'usd_value'),
    Promise.all(tokens.map(({id}) => lookups.askWhole('holding', api.getToken(sender, chainId, id)))),
  ])
  // Failed holdings are dropped, so three tokens with one failure give two holdings: match them by
  // token id, not by index.
  return {
    spender: {...facts, riskExposure: trustValue ?? null, ...lookups.outcome()},
    holdings: holdings.flatMap(holding => holding ?? []),
  }
}

export async function fetchNFTSpender(context: ActionFetchContext, spender: string): Promise<SpenderRequireData> {
  const lookups = new Lookups()
  // This endpoint takes the chain before the spender, the reverse of `tokenApproveTrustValue`.
  const [facts, trustValue] = await Promise.all([
    lookUpCounterparty(context, spender, lookups),
    lookups.ask('trustValue', context.apiProvider.getTokenNFTTrustValue(context.chainId, spender), 'usd_value'),
  ])
  return {...facts, riskExposure: trustValue ?? null, ...lookups.outcome()}
}

async function lookUpCounterparty(context: ActionFetchContext, address: string, lookups: Lookups) {
  const {apiProvider: api, chainId, sender} = context
  const [desc, rank, hasInteraction] = await Promise.all([
    lookups.describe(api, address),
    lookups.ask('rank', api.getContractCredit(address, chainId), 'rank_at'),
    lookups.ask('hasInteraction', api.hasInteraction(sender, chainId, address), 'has_interaction'),
  ])
  // Code on another chain does not count: here the address can still become anything.
  const contract = desc?.contract?.[chainId]
  // An unanswered question gives the same null or false as a real "no"; only the failure noted in
  // `lookups` tells them apart. A contract on this chain that lacks `create_at` gets null and does
  // not borrow the address's `born_at`.
  return {
    protocol: getProtocol(desc?.protocol, chainId),
    bornAt: (contract ? contract.create_at : desc?.born_at) ?? null,
    rank: rank ?? null,
    hasInteraction: hasInteraction ?? false,
    isDanger: desc ? isFlagged(desc) : false,
    isEOA: desc ? !contract : false,
  }
}

export function isFlagged({is_danger, is_scam}: AddrDescription): boolean {
  return Boolean(is_danger || is_scam)
}
