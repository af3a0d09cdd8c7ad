/*
 * Builds the lines for withdrawing approvals of tokens, NFTs and NFT collections. Each view pairs
 * what is revoked with the spender it is revoked from, and the spender's line opens a popup fed
 * with the facts known about it. The three plain token kinds share one view, while the batch
 * repeats the pair for each spender.
 */
import {batchSpenderOf, type SpenderRequireData} from '@/core/actions/ActionRequireData'
import type {TokenAllowance} from '@/core/foundation/api/records/actions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {protocolFact} from './facts'
import type {Line, Lines, Value, ViewContext} from './Line'
import type {Views} from './Views'

export const revokeViews = {
  revokeToken: tokenRevoke,
  revokePermit: tokenRevoke,
  revokePermit2: tokenRevoke,

  revokeNFT: ({nft, spender}, {requireData, chain}) => [
    {title: 'page.signTx.revokeNFTApprove.revokeNFT', value: {type: 'nft', nft, chain}},
    revokeFromLine('nftSpender', spender, requireData, chain),
  ],

  revokeNFTCollection: ({collection, spender}, {requireData, chain}) => [
    {title: 'page.signTx.revokeNFTCollectionApprove.revokeCollection', value: {type: 'collection', collection, chain}},
    revokeFromLine('nftSpender', spender, requireData, chain),
  ],

  // Groups the entries by spender, in order of first appearance. Entries A/t1, B/t2, A/t3 become
  // t1 and t3 from A, then t2 from B: four lines in all. The batch holds facts per spender, and
  // the empty object stands in where there are none.
  permit2BatchRevokeToken: ({revoke_list}, {requireData, chain}) =>
    [...new Set(revoke_list.map(({spender}) => spender))].flatMap(spender => [
      tokensLine(revoke_list.filter(entry => entry.spender === spender).map(({token}) => token)),
      revokeFromLine('spender', spender, batchSpenderOf(requireData, spender) ?? {}, chain),
    ]),
} satisfies Partial<Views>

/**
 * The token from requireData is preferred and the action's own is the fallback, but the logo is
 * taken from the action's token in both cases.
 */
function tokenRevoke({token, spender}: TokenAllowance, {requireData, chain}: ViewContext): Lines {
  return [
    tokensLine([{...(requireData.token ?? token), logo_url: token.logo_url}]),
    revokeFromLine('spender', spender, requireData, chain),
  ]
}

function tokensLine(tokens: TokenItem[]): Line {
  return {
    title: 'page.signTx.revokeTokenApprove.revokeToken',
    value: tokens.map((token): Value => ({type: 'token', token})),
  }
}

/**
 * The facts are spread first, so the spender, chain and isRevoke given here win over fields of the
 * same name.
 */
function revokeFromLine(
  type: 'spender' | 'nftSpender',
  spender: string,
  facts: Partial<SpenderRequireData>,
  chain: Chain,
): Line {
  return {
    title: 'page.signTx.revokeTokenApprove.revokeFrom',
    value: {type: 'party', address: spender, popup: {type, data: {...facts, spender, chain, isRevoke: true}}},
    details: [protocolFact(facts)],
  }
}
