/*
 * Checks how a simulated balance change is listed, totalled and shown or left out, mostly with two
 * fixtures: one without any move, and one that pays ETH for USDC.
 */
import {expect, it} from 'vitest'
import {balanceMovesOf, isBalanceChangeShown, usdChangeText} from './balanceChange'
import {sampleBalanceChange} from './samples/explainSample'
import {sampleNFT, sampleToken} from './samples/sampleAssets'

const NOTHING = sampleBalanceChange()
const SWAP = {...sampleBalanceChange([sampleToken('USDC', 1994)]), send_token_list: [sampleToken('ETH', 1)]}

it('lists what leaves before what arrives, and totals it only without NFTs', () => {
  // The second NFT has no collection, so its own name is expected, while the first goes by its
  // collection's name.
  const withNFTs = {...SWAP, send_nft_list: [sampleNFT(1)], receive_nft_list: [{...sampleNFT(2), collection: null}]}
  expect(balanceMovesOf(withNFTs).map(({amountText, name}) => `${amountText} ${name}`)).toEqual([
    '- 1 ETH',
    '+ 1,994 USDC',
    '- 1 Forest Ferns',
    '+ 1 Fern #2',
  ])
  // The sign is written apart from the absolute amount, so -6 reads '- $6', and zero counts as a
  // gain. NFTs or a lack of moves leave no total.
  expect([{...SWAP, usd_value_change: -6}, SWAP, withNFTs, NOTHING].map(usdChangeText)).toEqual([
    '- $6',
    '+ $0',
    undefined,
    undefined,
  ])
})

/**
 * Only the presence of approveToken matters to isBalanceChangeShown, not its contents.
 */
const approval = {approveToken: {spender: '', token: sampleToken('USDC', 1)}}

// A move is shown whatever the action. Without one, an approval stays silent only if the
// simulation succeeds, and a missing action stays silent even if it fails.
it.each([
  {name: 'an approval that moves nothing', action: approval, change: NOTHING, succeeds: true, isShown: false},
  {name: 'an approval that fails', action: approval, change: NOTHING, succeeds: false, isShown: true},
  {name: 'an approval that moves assets', action: approval, change: SWAP, succeeds: true, isShown: true},
  {name: 'a call that moves nothing', action: {contractCall: {}}, change: NOTHING, succeeds: true, isShown: true},
  {name: 'no action and no move', action: null, change: NOTHING, succeeds: false, isShown: false},
])('the change of $name is shown: $isShown', ({action, change, succeeds, isShown}) => {
  expect(isBalanceChangeShown(action, change, succeeds)).toBe(isShown)
})
