/*
 * Turns sample actions into lines and checks what a person would read: that findings have a place,
 * that failed look-ups are not shown as answers, and that amounts, warnings and edited call data
 * are right. `judgeSample` makes a judged action from a kind and some changes, `viewOf` adds a
 * context and calls `linesOf`, and `sampleView` joins the two. Many tests pick lines by position,
 * so moving a line within a view breaks them even if its content is the same.
 */
import {encodeFunctionData, erc20Abi, maxUint256} from 'viem'
import {describe, expect, it, vi} from 'vitest'
import type {JudgedAction} from '@/core/actions/JudgedAction'
import {SAMPLE_TX} from '@/core/actions/samples/explainSample'
import {
  judgeSample,
  NOTHING_ANSWERED,
  SAMPLE_KINDS,
  SAMPLES,
  type SampleChange,
  type SampleKind,
} from '@/core/actions/samples/judgeSample'
import {RULE_CASES} from '@/core/actions/samples/ruleCases'
import {atLeast, sampleToken} from '@/core/actions/samples/sampleAssets'
import {EXCHANGE_CONTRACT, FERNO_ADDRESS, FRIEND, SENDER} from '@/core/actions/samples/sampleParties'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {present} from '@/core/foundation/lists'
import type {Allowance, Line, ViewRequest} from './Line'
import {findingsWithoutLine, linesOf} from './linesOf'
import {unsaidPaymentLine} from './unsaidPayment'

/**
 * The `onChange` does nothing but has to be there, because an approval without one offers no way
 * to change its amount.
 */
const TRANSACTION = {type: 'transaction', tx: SAMPLE_TX, onChange() {}} satisfies ViewRequest

/**
 * Unless a test gives its own request, the type of the sample decides: a transaction gets
 * `TRANSACTION`, anything else a typed message without a primary type. An action without looked-up
 * data gets an empty record.
 */
function viewOf(kind: SampleKind, {actionData, requireData}: JudgedAction, request?: ViewRequest): Line[] {
  return linesOf(actionData, {
    requireData: requireData ?? {},
    chain: CHAINS.ETH,
    sender: SENDER,
    isContractTrusted: false,
    request: request ?? (SAMPLES[kind].type === 'transaction' ? TRANSACTION : {type: 'typed_data'}),
  })
}

async function sampleView(kind: SampleKind, change: SampleChange = {}, request?: ViewRequest) {
  return viewOf(kind, await judgeSample(kind, change), request)
}

describe('no finding holds a signature back unseen', () => {
  it.each(RULE_CASES)('$kind shows rule $id at $level, in words', async ({kind, id, level, trips}) => {
    const action = await judgeSample(kind, trips)
    const lines = viewOf(kind, action)
    // An array must match in length too, so the change has to trip this rule and no other.
    expect(action.engineResults).toMatchObject([{id}])
    expect(findingsWithoutLine(lines, action.engineResults)).toEqual([])
    const details = lines.flatMap(line => present(line.details))
    // A detail that has the rule but no value for this level would have nothing to say. If no
    // detail holds the rule, the loop checks nothing, and the check for findings without a line
    // has to catch it.
    for (const detail of details) if ('rule' in detail && detail.rule === id) expect(detail).toHaveProperty(level)
  })

  it('has a line for every check that could not be made', async () => {
    for (const kind of SAMPLE_KINDS) {
      const action = await judgeSample(kind, NOTHING_ANSWERED)
      // The kind is passed as the message because one test covers them all, and a failure would
      // otherwise not tell which sample it was.
      expect(findingsWithoutLine(viewOf(kind, action), action.engineResults), kind).toEqual([])
    }
  })

  it('reports a finding that its view has no place for', async () => {
    // The findings come from one kind and the lines from another on purpose. The deployment view
    // has a single line without tags or details, so the finding has nowhere to stand and must be
    // returned.
    const {engineResults} = await judgeSample('send', {facts: {isDanger: true}})
    expect(findingsWithoutLine(await sampleView('deployContract'), engineResults)).toMatchObject([{id: '1143'}])
  })
})

it('does not pass off a failed look-up as "No" or as an empty balance', async () => {
  const [allowance, spender] = await sampleView('approveToken', NOTHING_ANSWERED)
  expect(allowance?.value).toHaveProperty('allowance.balance', undefined)
  // The first two details of the spender line are the protocol and the earlier interaction, the
  // two facts that go through `answerOf`.
  expect(spender?.details?.slice(0, 2)).toMatchObject([{value: {type: 'unknown'}}, {value: {type: 'unknown'}}])

  const [, receiver] = await sampleView('send', NOTHING_ANSWERED)
  expect(receiver?.details).toContainEqual(expect.objectContaining({rule: '1018', warning: {type: 'unknown'}}))
})

it.each<[SampleKind, SampleChange, (number | null)[]]>([
  ['swap', {}, [1, 1994, 1984]],
  ['swap', {simulation: {hasFailed: true}}, [1, null, 1984]],
  ['wrapToken', {payload: {receive_token: {...atLeast('WETH', 0.9), amount: 1}}}, [1, 0.9]],
  ['crossToken', {payload: {receive_token: {...atLeast('USDC', 490), amount: 499}}}, [500, 490]],
  ['multiSwap', {payload: {receive_token_list: [{...atLeast('WETH', 0.4), amount: 0.5}]}}, [700, 300, 0.4]],
  ['swapLimitPay', {}, [1, 2010]],
])('%s shows the amounts that the person can count on', async (kind, change, amounts) => {
  const values = (await sampleView(kind, change)).flatMap(({value}) => value ?? [])
  // Texts are skipped by the `typeof` check, as `in` would throw on them. A null amount survives,
  // because `flatMap` removes only empty arrays, and it has to appear in the expected list.
  expect(values.flatMap(value => (typeof value === 'object' && 'amount' in value ? value.amount : []))).toEqual(amounts)
})

it('says that the loss cannot be told where what is paid has no price, unless nothing comes back', async () => {
  const pay_token = sampleToken('ETH', 1)
  for (const kind of ['swap', 'crossToken', 'crossSwapToken', 'swapTokenOrder'] as const) {
    // Gives the alerts of all lines for one price of the paid token. Lines without an alert add
    // nothing, so a price of 2000 must leave an empty list.
    const alertsFor = async (price: number) =>
      (await sampleView(kind, {payload: {pay_token: {...pay_token, price}}})).flatMap(({alert}) => alert || [])
    expect(await alertsFor(0), kind).toMatchObject([{key: 'page.bridge.loss-unknown', values: {token: 'ETH'}}])
    expect(await alertsFor(2000), kind).toEqual([])
  }
  // With nothing received the loss is total, whatever the price. The fraction is -1, which is 100
  // percent lost, and only the sum in dollars stays null for want of a price.
  const change = {payload: {pay_token: {...pay_token, price: 0}}, simulation: {received: []}}
  const received = (await sampleView('swap', change))[1]
  expect(received?.alert).toBeFalsy()
  expect(received?.details).toMatchObject([{rule: '1012', danger: {fraction: -1, usd: null}}])
})

it("gives Ferno's label to its own addresses, and not to one that only bears the name", async () => {
  const label = expect.objectContaining({title: 'page.signTx.label'})
  // The receiver is the second line of the view. One case changes the address and the other only
  // the name, so the label has to follow the address.
  const receiverOf = async (change: SampleChange) => (await sampleView('send', change))[1]?.details
  expect(await receiverOf({payload: {to: FERNO_ADDRESS}})).toContainEqual(label)
  expect(await receiverOf({facts: {name: 'Ferno Gas Account'}})).not.toContainEqual(label)
})

// USDC is revoked for both spenders and must appear twice, once above each of them. The differing
// `isEOA` shows that each spender brings its own facts to its popup.
it('groups a batch of revokes by spender', async () => {
  expect((await sampleView('permit2BatchRevokeToken')).map(({value}) => value)).toMatchObject([
    [{token: {symbol: 'USDC'}}, {token: {symbol: 'DAI'}}],
    {address: EXCHANGE_CONTRACT, popup: {data: {isEOA: false}}},
    [{token: {symbol: 'USDC'}}],
    {address: FRIEND, popup: {data: {isEOA: true}}},
  ])
})

// 0x4a817c800 is 20000000000 wei, or 20 Gwei, exactly the price to beat. The second case offers
// one wei more, and as a `maxFeePerGas`, so both ways to state a fee are covered.
it.each([
  [{gasPrice: '0x4a817c800'}, true],
  [{maxFeePerGas: '0x4a817c801'}, false],
])('a cancellation at %o of a transaction at 20 Gwei warns: %s', async (fees, warns) => {
  const [line] = await sampleView('cancelTx', {}, {...TRANSACTION, tx: {...SAMPLE_TX, ...fees}})
  // Without a warning the expected value is exactly false, which is what the comparison in the
  // view leaves behind, and not undefined.
  expect(line?.alert).toEqual(warns && expect.objectContaining({values: {value: '20'}}))
})

// In wei the values are 1, 0.001 and 2 ETH, and zero. The swap expects no extra line at 1 ETH, but
// at 2 ETH it does, and that line gives the whole payment and not the difference. A contract call
// expects none, as its own view already has a payment line.
it.each<[SampleKind[], string, string | undefined]>([
  [['approveToken'], '0xde0b6b3a7640000', '1 ETH'],
  [['crossToken'], '0x38d7ea4c68000', '0.001 ETH'],
  [['approveToken', 'swap'], '0xde0b6b3a7640000', undefined],
  [['swap'], '0x1bc16d674ec80000', '2 ETH'],
  [['contractCall'], '0xde0b6b3a7640000', undefined],
  [['approveToken'], '0x0', undefined],
])('%s with a value of %s says beside it that it pays %s', async (kinds, value, text) => {
  const actions = await Promise.all(kinds.map(async kind => (await judgeSample(kind)).actionData))
  const line = unsaidPaymentLine(actions, {...SAMPLE_TX, value}, CHAINS.ETH)
  // Any falsy result is turned into undefined, so that it equals the expected value of the cases
  // without a text.
  expect(line || undefined).toEqual(text && expect.objectContaining({value: {type: 'text', text}}))
})

describe('the amount of an approval', () => {
  // Encodes a real ERC-20 call, so the edited data can be compared with it in full and not just by
  // its amount.
  const approve = (amount: bigint) =>
    encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [EXCHANGE_CONTRACT, amount]})

  async function allowanceOf(kind: SampleKind, change: SampleChange, request?: ViewRequest): Promise<Allowance> {
    const value = (await sampleView(kind, change, request))[0]?.value
    // Throwing matters for the tests that expect no setter: a view without any allowance would
    // otherwise pass them too.
    if (typeof value !== 'object' || !('allowance' in value)) throw new Error('The view shows no allowance')
    return value.allowance
  }

  it('leaves as call data: the balance to its last digit, and no more than the cap', async () => {
    const onChange = vi.fn()
    // The number 1e18 has lost the last digit that the hexadecimal text still holds, which is
    // 10^18 + 1. The balance must therefore be taken from the text.
    const held = {...sampleToken('DAI', 1), raw_amount: 1e18, raw_amount_hex_str: '0xde0b6b3a7640001'}
    const {balance = '', setAmount} = await allowanceOf(
      'approveToken',
      {payload: {token: sampleToken('DAI', 500)}, facts: {token: held}},
      {type: 'transaction', tx: {...SAMPLE_TX, data: approve(maxUint256)}, onChange},
    )
    // If there were no setter, these calls would do nothing, and the comparison of the recorded
    // calls would fail.
    setAmount?.(balance)
    setAmount?.('1'.repeat(30))
    // The first entry keeps the final 1 of the balance. The second was asked for thirty digits of
    // tokens and stops at the cap, scaled by 18 decimals.
    expect(onChange.mock.calls).toEqual([
      [{data: approve(10n ** 18n + 1n)}],
      [{data: approve(9007199254740991n * 10n ** 18n)}],
    ])
  })

  it('cannot be changed in a message, or inside a batch', async () => {
    // The approval is still inside this data, but behind another four-byte selector, so the data
    // no longer starts as an approval call.
    const batch = {...SAMPLE_TX, data: `0xac9650d8${approve(maxUint256).slice(2)}`}
    // An `onChange` is given here, so the missing setter can only be due to the data.
    const inBatch = await allowanceOf('approveToken', {}, {type: 'transaction', tx: batch, onChange: vi.fn()})
    expect(inBatch.setAmount).toBeUndefined()
    expect((await allowanceOf('approveToken', {}, {type: 'typed_data'})).setAmount).toBeUndefined()
    expect((await allowanceOf('permit', {})).setAmount).toBeUndefined()
  })
})
