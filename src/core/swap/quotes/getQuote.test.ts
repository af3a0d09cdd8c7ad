/*
 * Pins down what is asked of a stubbed API and how its reply becomes a quote, and apart from that
 * the wrap and unwrap calls, which are built from the request alone.
 */
import {expect, it, vi} from 'vitest'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {DEX_ENUM} from '@/core/trade/dexes'
import {getQuote, type QuoteRequest} from './getQuote'

const WETH = '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2'
const request: QuoteRequest = {
  fromToken: 'eth',
  toToken: WETH,
  amount: '255',
  userAddress: '0xa',
  slippage: 0.7,
  chain: 'ETH',
  chainServerId: 'eth',
  nativeTokenAddress: 'eth',
}
/**
 * JavaScript prints a number of this size with an exponent, as 2e+21, so the reply shows whether
 * the amount is written out in full.
 */
const reply = {
  pay_token: tokenOf('ETH'),
  receive_token: tokenOf('0xb'),
  receive_token_raw_amount: 2e21,
  dex_swap_to: '0xc',
  dex_swap_calldata: '0x12',
}
const api = {getSwapQuote: vi.fn(async () => reply)}

it('asks with an exact fraction, and gives a large amount without an exponent', async () => {
  const quote = await getQuote(DEX_ENUM.PARASWAP, {...request, insufficient: true}, api)
  // 0.7 percent has to arrive as exactly 0.007, which plain floating-point division by 100 misses
  // slightly.
  expect(api.getSwapQuote).toHaveBeenLastCalledWith(expect.objectContaining({slippage: '0.007', no_pre_exec: true}))
  expect(quote).toMatchObject({
    tx: {to: '0xc', value: '255'},
    toTokenAmount: `2${'0'.repeat(21)}`,
    spender: '0x216b4b4ba9f3e719726886d34a177484278bfcae',
  })
})

// A deposit takes no argument, as its amount travels as the value. A withdrawal sends no value and
// carries 255, which is ff in hex, padded to 64 digits.
it.each([
  {fromToken: 'ETH', toToken: WETH, data: '0xd0e30db0', value: '255'},
  {fromToken: WETH, toToken: 'eth', data: `0x2e1a7d4d${'ff'.padStart(64, '0')}`, value: '0'},
])('wraps or unwraps $fromToken', async ({data, value, ...pair}) => {
  const quote = await getQuote(DEX_ENUM.WRAPTOKEN, {...request, ...pair}, api)
  expect(quote).toMatchObject({tx: {to: WETH, data, value}, toTokenAmount: '255'})
})
