/*
 * Exercises `parseAction` together with the table of kinds and the arithmetic of trades behind it.
 * The `parse` helper supplies the same sender, transaction and typed data each time, so a test
 * states only what differs. The earlier tests settle which kind an action gets and what is taken
 * from the request; the later ones pin down the numbers of trades.
 */
import {describe, expect, it} from 'vitest'
import type {RemoteAction} from '@/core/foundation/api/records/actions'
import {SAMPLE_TX, SAMPLE_TYPED_DATA, sampleBalanceChange} from '../samples/explainSample'
import {SAMPLE_ACTIONS} from '../samples/sampleActions'
import {sampleToken} from '../samples/sampleAssets'
import {EXCHANGE_CONTRACT, FRIEND, SENDER} from '../samples/sampleParties'
import type {ActionParseInput, SignatureType} from './ActionParseInput'
import {parseAction} from './parseAction'

const {swap, permit, permit2, common, cancelTx, createKey, transferOwner, crossSwapToken} = SAMPLE_ACTIONS

/**
 * The transaction and the typed data are passed for every signature type, so a parser that reads
 * the wrong one is noticed. `more` is spread last and can replace any of them, even the sender.
 */
const parse = (type: SignatureType, data: RemoteAction | null, more?: Partial<ActionParseInput>) =>
  parseAction({type, data, sender: SENDER, tx: SAMPLE_TX, typedData: SAMPLE_TYPED_DATA, ...more})

it('puts every type of the server under the key of its kind', () => {
  for (const [kind, {type, action}] of Object.entries(SAMPLE_ACTIONS)) expect(parse(type, action)).toHaveProperty(kind)
})

// A nested batch counts as unknown because batches are unpacked before parsing. `constructor` is a
// name that plain objects inherit, which a careless lookup in the table would find.
it.each<[SignatureType, RemoteAction | null]>([
  ['transaction', null],
  ['transaction', permit.action],
  ['transaction', createKey.action],
  ['transaction', {type: 'multi_actions', data: [swap.action]}],
  ['transaction', JSON.parse('{"type": "constructor"}')],
  ['text', permit.action],
  ['text', transferOwner.action],
])('leaves a %s unexplained when it cannot mean that: %#', (type, action) => {
  // `toEqual` ignores undefined properties, so this also fits a transaction, whose result has no
  // sender at all.
  expect(parse(type, action)).toEqual({contractCall: {}, sender: type === 'text' ? SENDER : undefined})
})

it('calls unknown typed data a contract call only when its domain names a chain and a contract', () => {
  const header = {sender: SENDER, chainId: 1, contractId: EXCHANGE_CONTRACT}
  const unknown = JSON.parse('{"type": "newer", "data": {"brand": "Acme"}}')
  expect(parse('typed_data', unknown)).toEqual({...header, actionType: 'contractCall', brand: 'Acme', contractCall: {}})
  // Without a type from the server `actionType` stays null, although the kind is still
  // `contractCall`.
  expect(parse('typed_data', null)).toEqual({...header, actionType: null, contractCall: {}})

  // The domain has lost its contract, so the input itself is spread into the record and the
  // server's type is kept.
  const bare = parse('typed_data', unknown, {typedData: {...SAMPLE_TYPED_DATA, domain: {chainId: 1}}})
  expect(bare).toMatchObject({actionType: 'newer', data: unknown})
  expect(bare).not.toHaveProperty('contractCall')
})

it('keeps the end of a signature apart from the end of its allowance', () => {
  expect(parse('typed_data', {...permit.action, expire_at: 5}).permit?.expire_at).toBe(5)
  expect(parse('typed_data', {...permit2.action, expire_at: 5}).permit2).toMatchObject({
    sig_expire_at: 5,
    expire_at: permit2.action.data.expire_at,
  })
})

it('takes the nonce of a cancellation and the sender of a described action from the request', () => {
  expect(parse('transaction', cancelTx.action).cancelTx).toEqual({nonce: '0x7'})
  // The sample transaction is passed here too, but its nonce must not be used for typed data.
  expect(parse('typed_data', cancelTx.action).cancelTx).toEqual({})
  expect(parse('transaction', common.action).common?.from).toBe(SENDER)
  expect(parse('transaction', {...common.action, from: FRIEND}).common?.from).toBe(FRIEND)
  expect(parse('text', common.action).common).not.toHaveProperty('from')
})

describe('a swap of 1 ETH at $2000 for at least 1984 USDC', () => {
  // DAI stands first, so the credited token must be found by its id and not by its position.
  const balanceChange = sampleBalanceChange([sampleToken('DAI', 5), sampleToken('USDC', 2048)])
  // 1984 − 2000 = −16, and −16 / 2000 = −0.008.
  const ofMinimum = {usdValueDiff: '-16', usdValuePercentage: -0.008}

  // With 2048 credited, the gain is 48 / 2000 = 0.024 and the tolerance (2048 − 1984) / 2048 =
  // 0.03125. When nothing arrives, the shortfall is negative and the tolerance 0. Another receiver
  // changes only the value, since the tolerance needs just a working simulation; without one it is
  // null.
  it.each<[string, Partial<ActionParseInput>, object]>([
    [
      'receives what the simulation credits',
      {sender: SENDER.toUpperCase()},
      {
        receiveToken: {amount: 2048},
        minReceive: {amount: 1984},
        slippageTolerance: 0.03125,
        usdValueDiff: '48',
        usdValuePercentage: 0.024,
      },
    ],
    [
      'loses everything when nothing arrives',
      {balanceChange: sampleBalanceChange()},
      {receiveToken: {amount: 0}, slippageTolerance: 0, usdValueDiff: '-2000', usdValuePercentage: -1},
    ],
    ['is worth its minimum for another receiver', {sender: FRIEND}, {...ofMinimum, slippageTolerance: 0.03125}],
    [
      'is worth its minimum on a chain without simulation',
      {preExecVersion: 'v0'},
      {...ofMinimum, slippageTolerance: null, balanceChange: {success: true, support: false}},
    ],
    [
      'is worth its minimum when the simulation fails',
      {balanceChange: {...balanceChange, success: false}},
      {...ofMinimum, slippageTolerance: null, balanceChange: {success: false, support: true}},
    ],
  ])('%s', (_, input, expected) => {
    expect(parse('transaction', swap.action, {balanceChange, ...input}).swap).toMatchObject(expected)
  })
})

it('loses everything in a trade that brings nothing, also when nobody knows the price of what is paid', () => {
  const pay_token = sampleToken('ETH', 1, {price: 0})
  const promising = (min_amount: number) => {
    const receive_token = {...swap.action.data.receive_token, min_amount}
    // The foreign receiver makes the minimum count instead of the simulation, in which nothing
    // arrives.
    const data = {...swap.action.data, pay_token, receive_token, receiver: FRIEND}
    return parse('transaction', {type: 'swap_token', data}, {balanceChange: sampleBalanceChange()}).swap
  }
  // Both values are 0 here, which alone would read as no change; the amounts show the loss. With a
  // minimum of 5 something comes back for a payment worth 0, which counts as 1.
  expect(promising(0)).toMatchObject({usdValuePercentage: -1})
  expect(promising(5)).toMatchObject({usdValuePercentage: 1})
})

it('sees no loss in a wrap whose amount was worked out from a rounded number', () => {
  const pay_token = sampleToken('ETH', 1, {raw_amount: '1234567890123456000'})
  // One unit short of 1234567890123456000 is a fraction of about 8e-19, which rounding to 12
  // decimals turns into 0.
  const receive_token = {...pay_token, min_amount: 1.234567890123456, min_raw_amount: '1234567890123455999'}
  const data = {pay_token, receive_token, receiver: SENDER}
  expect(parse('transaction', {type: 'wrap_token', data}).wrapToken?.slippageTolerance).toBe(0)
})

it('values the smallest units of a trade exactly', () => {
  // The last unit adds 0.000000000000002 dollars at a price of 2000. An ordinary number of that
  // size cannot hold it, so the expected string fails if the sum leaves `BigNumber`.
  const data = {...crossSwapToken.action.data, pay_token: sampleToken('ETH', 1, {raw_amount: '1000000000000000001'})}
  expect(parse('transaction', {type: 'cross_swap_token', data}).crossSwapToken?.usdValueDiff).toBe(
    '-30.000000000000002',
  )
})
