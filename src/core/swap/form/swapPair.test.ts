/*
 * Checks how the swap form's chain and two tokens follow from route parameters, chosen tokens and
 * stored values. Most cases start from one held pair on Ethereum and compare only the chain and
 * both ids, so an empty side shows as undefined. The last test goes through the shared
 * swapService, and sets the chain and both tokens itself before reading them back.
 */
import {expect, it} from 'vitest'
import {swapService} from '@/core/container'
import type {SwapParams} from '@/core/foundation/navigation/RouteParams'
import {dollarToken} from '../quotes/testQuotes'
import {isCopyTrade, pairFromRoute, pairOnChain, pairWithToken, type SwapPair, storedPair} from './swapPair'

const held: SwapPair = {chain: 'ETH', isChainChosen: true, pay: {id: '0xa'}, receive: {id: '0xb'}}
const idsOf = ({chain, pay, receive}: SwapPair) => [chain, pay?.id, receive?.id]

// Without isFromSwap a named token drops the held pair: the other side is empty, or the chain's
// own coin for copy trading. With isFromSwap on the same chain the other side stays, unless it is
// the named token. So buying 0xA while 0xa is paid moves 0xb to the pay side.
it.each<[SwapParams, unknown[]]>([
  [{}, ['ETH', '0xa', '0xb']],
  [{chainEnum: 'BSC', tokenId: '0xc'}, ['BSC', '0xc', undefined]],
  [{chainEnum: 'NOWHERE', tokenId: '0xc', type: 'Buy'}, ['ETH', undefined, '0xc']],
  [{chainEnum: 'BSC', tokenId: '0xc', type: 'Buy', isFromCopyTrading: true}, ['BSC', 'bsc', '0xc']],
  [{chainEnum: 'BSC', tokenId: '0xc', type: 'Sell', isFromCopyTrading: true}, ['BSC', '0xc', 'bsc']],
  [{chainEnum: 'ETH', tokenId: '0xc', type: 'Buy', isFromSwap: true}, ['ETH', '0xa', '0xc']],
  [{chainEnum: 'ETH', tokenId: '0xA', type: 'Buy', isFromSwap: true}, ['ETH', '0xb', '0xA']],
  [{chainEnum: 'BSC', tokenId: '0xc', type: 'Buy', isFromSwap: true}, ['BSC', undefined, '0xc']],
  [{chainEnum: 'BSC', swapAgain: true, swapTokenId: ['0xc', '0xd']}, ['BSC', '0xc', '0xd']],
])('opened with %o it trades %o', (params, ids) => {
  expect(idsOf(pairFromRoute(held, params))).toEqual(ids)
})

it('a token of another chain takes the form there without its other side', () => {
  expect(idsOf(pairWithToken(held, 'pay', dollarToken()))).toEqual(['ETH', '0xd011a4', '0xb'])
  expect(idsOf(pairWithToken(held, 'pay', dollarToken({chain: 'bsc'})))).toEqual(['BSC', '0xd011a4', undefined])
})

it('takes no token of a chain that the wallet does not know: on Ethereum another one may have its address', () => {
  expect(pairWithToken(held, 'receive', dollarToken({chain: 'gone'}))).toBe(held)
})

it('the token of the other side changes places with it', () => {
  const dollar = dollarToken()
  expect(idsOf(pairWithToken({...held, receive: dollar}, 'pay', dollar))).toEqual(['ETH', '0xd011a4', '0xa'])
})

it('a swap is a copy trade only while it trades the token that was named', () => {
  // The id differs from the held 0xb only in case, and still counts as the same address.
  const params: SwapParams = {chainEnum: 'ETH', tokenId: '0xB', type: 'Buy', isFromCopyTrading: true}
  expect(isCopyTrade(held, params)).toBe(true)
  expect(isCopyTrade(held, {...params, type: 'Sell'})).toBe(false)
  expect(isCopyTrade({...held, chain: 'BSC'}, params)).toBe(false)
  expect(isCopyTrade(pairOnChain('ETH'), params)).toBe(false)
})

it('restores neither the same token twice nor the token of another chain', () => {
  swapService.setSelectedChain('ETH')
  swapService.setSelectedFromToken(dollarToken())
  swapService.setSelectedToToken(dollarToken())
  expect(idsOf(storedPair())).toEqual(['ETH', '0xd011a4', undefined])
  // Both stored tokens are on Ethereum, so on BSC the pay side falls back to that chain's coin and
  // the receive side stays empty.
  swapService.setSelectedChain('BSC')
  expect(idsOf(storedPair())).toEqual(['BSC', 'bsc', undefined])
})
