/*
 * Checks how tokens are named, shown, converted and weighed against gas costs. Most cases start
 * from one USDC item built on Ethereum's own coin, with only the fields that matter changed. The
 * displayed token is built first and then patched with an earlier state, from which its changes
 * are worked out. The last two tests use plain objects, since those helpers need only a few
 * fields.
 */
import {describe, expect, it} from 'vitest'
import type {TokenItem} from '../api/TokenItem'
import {CHAINS} from '../chains/chainTable'
import {makeTokenFromChain} from '../chains/formatChain'
import {checkIfTokenBalanceEnough} from './checkIfTokenBalanceEnough'
import {abstractTokenToTokenItem, customTestnetTokenToTokenItem, isSameTestnetToken} from './convertTokens'
import {DisplayedToken} from './DisplayedToken'
import {ellipsisTokenSymbol, getTokenSymbol} from './getTokenSymbol'

/**
 * The empty `optimized_symbol` makes `getTokenSymbol` fall through to `display_symbol`.
 */
const usdc: TokenItem = {...makeTokenFromChain(CHAINS.ETH), id: '0xa0b8', optimized_symbol: '', display_symbol: 'USDC'}

it('shows the first symbol that is not empty, cut when it is long', () => {
  expect(getTokenSymbol(usdc)).toBe('USDC')
  expect(getTokenSymbol({optimized_symbol: '', display_symbol: null, symbol: ''})).toBe('')
  // Six letters still fit; the seventh is what brings the cut.
  expect([ellipsisTokenSymbol('ABCDEF'), ellipsisTokenSymbol('ABCDEFG')]).toEqual(['ABCDEF', 'ABCDEF...'])
})

describe('a displayed token', () => {
  it('keeps the sign of a debt apart from what it shows', () => {
    // The value is -2 × 3 = -6. Only `_realUsdValue` keeps the minus; the value and the texts for
    // display drop it.
    const debt = new DisplayedToken({...usdc, amount: -2, price: 3})
    expect(debt).toMatchObject({
      id: '0xa0b8eth',
      _realUsdValue: -6,
      _usdValue: 6,
      _amountStr: '2',
      _usdValueStr: '$6.00',
    })
  })

  it('does not call worthless what has no price', () => {
    expect(new DisplayedToken({...usdc, amount: 2, price: 0})._usdValueStr).toBe('-')
  })

  // An empty earlier state counts as nothing held, so growth from it is +100%. In the third row
  // the value falls from 4 × 1 to 1 × 2, which is -50%; the dollar text carries no sign, while the
  // amount does. In the last row the amount grows by just 0.002 and its text stays empty, though
  // the dollars still show 0.0040.
  it.each([
    {now: {amount: 2, price: 3}, before: {}, percent: '+100.00%', amount: '2 USDC', usd: '$6.00'},
    {now: {amount: 0, price: 0}, before: {}, percent: '+0.00%', amount: '', usd: '$0.00'},
    {now: {amount: 1, price: 2}, before: {amount: 4, price: 1}, percent: '-50.00%', amount: '-3 USDC', usd: '$2.00'},
    {now: {amount: 1.002, price: 2}, before: {amount: 1, price: 2}, percent: '+0.20%', amount: '', usd: '$0.0040'},
  ])('tells the change from $before to $now', ({now, before, percent, amount, usd}) => {
    const token = new DisplayedToken({...usdc, ...now})
    token.patchHistory(before)
    expect(token).toMatchObject({
      _usdValueChangePercent: percent,
      _amountChangeStr: amount,
      _usdValueChangeStr: usd,
    })
  })

  // An undefined price leaves the token open for a later one, but 0 is a real price and closes it.
  // The change is then 2 × 3 - 2 × 0 = 6; had the later price of 1 been taken, it would be 4.
  it('takes an earlier price once, even if it is 0', () => {
    const token = new DisplayedToken({...usdc, amount: 2, price: 3})
    token.patchPrice(undefined)
    expect(token._historyPatched).toBeFalsy()
    token.patchPrice(0)
    token.patchPrice(1)
    expect(token).toMatchObject({_usdValueChange: 6, _amountChange: 0})
  })

  it('turns back into a token item with the id of its contract', () => {
    // The displayed id is "0xa0b8eth", contract and chain joined, so converting back has to
    // recover the bare contract id.
    const token = new DisplayedToken({...usdc, amount: 2, price: 3})
    expect(abstractTokenToTokenItem(token)).toMatchObject({id: '0xa0b8', chain: 'eth', amount: 2})
  })
})

it('reads the tokens of testnets that the user added', () => {
  const token = {id: '0xAB', chainId: 4711, symbol: 'T', decimals: 18, amount: 0}
  expect(customTestnetTokenToTokenItem(token)).toMatchObject({chain: '', raw_amount_hex_str: '0x0'})
  // The largest uint256 has far more digits than a JavaScript number holds, so any detour through
  // `Number` would spoil the 64 f's.
  const rawAmount = '115792089237316195423570985008687907853269984665640564039457584007913129639935'
  expect(customTestnetTokenToTokenItem({...token, rawAmount}).raw_amount_hex_str).toBe(`0x${'f'.repeat(64)}`)
  // Neither the letter case of the id nor a chain id given as text makes it another token.
  expect(isSameTestnetToken(token, {id: '0xab', chainId: '4711'})).toBe(true)
  expect(isSameTestnetToken(token, undefined)).toBe(false)
})

it('compares the balance with the gas of a transfer to the last unit', () => {
  const gasList = [
    {level: 'slow', price: 1e9},
    {level: 'normal', price: 1e9 + 1},
  ]
  // Exactly 21,000 gas at 1 gwei. The slow level just passes, and one wei more per gas already
  // makes the normal level too dear.
  const balance = {raw_amount_hex_str: `0x${(21_000n * 10n ** 9n).toString(16)}`}
  expect(checkIfTokenBalanceEnough(balance, {gasList})).toEqual({
    slowLevel: gasList[0],
    isSlowEnough: true,
    normalLevel: gasList[1],
    isNormalEnough: false,
    customLevel: undefined,
  })
  // With neither a balance nor a gas list, nothing is reported as short.
  expect(checkIfTokenBalanceEnough({})).toMatchObject({isNormalEnough: true, isSlowEnough: true})
})
