// @vitest-environment happy-dom
import {act, cleanup, waitFor} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {samplePreExec} from '@/core/actions/samples/explainSample'
import {EXCHANGE_CONTRACT} from '@/core/actions/samples/sampleParties'
import {storeMark} from '@/core/actions/security/trustMarks'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import {customTestnetService, notificationService, preferenceService, transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {GasLevel, GaslessCheck, PreExecResult} from '@/core/foundation/api/records/transactions'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {withAdvancedSettings, withCallData, withGasChange} from '@/core/gas/draft/draftChanges'
import type {TxDraft} from '@/core/gas/draft/TxDraft'
import {toGasChange} from '@/core/gas/fees'
import type {TxParams} from '@/core/gas/normalizeTxParams'
import {fast, GWEI, gasMarket, normal} from '@/core/gas/testGas'
import {toQuantity} from '@/core/gas/units'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {alice, approvalOf, SITE} from '@/core/provider/testRequests'
import {pretendAppState} from '@/platform/appState'
import {explainFailure} from '../wait/explainFailure'
import {approveTx, recordReview} from './approveTx'
import {useTestnetReview} from './useTestnetReview'
import {useTxReview} from './useTxReview'

vi.mock('@/core/provider/inApp/requestETHRpc')

const CONTRACT = {address: EXCHANGE_CONTRACT, chainId: 'eth'}

function later<Value>() {
  let resolve: (value: Value) => void = () => {}
  const promise = new Promise<Value>(settle => {
    resolve = settle
  })
  return {promise, answer: (value: Value) => act(async () => resolve(value))}
}

function answerOnce(endpoint: (...args: never[]) => Promise<unknown>, reply: unknown) {
  vi.mocked(endpoint).mockResolvedValueOnce(reply)
}

let nonceOnChain: string
beforeEach(() => {
  nonceOnChain = '0x7'
  preferenceService.store.gasCache = {}
  vi.mocked(requestETHRpc).mockImplementation(async ({method}) =>
    method === 'eth_getBalance' ? toQuantity(1e18) : nonceOnChain,
  )
  // All other questions fail, as they do offline.
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'))
  vi.spyOn(openapi, 'gasMarketV2').mockImplementation(async ({customGas}) => gasMarket(customGas))
  // The trace names the call that it belongs to.
  vi.spyOn(openapi, 'preExecTx').mockImplementation(async ({tx}) => samplePreExec(tx.data))
  vi.spyOn(openapi, 'parseTx').mockResolvedValue({action: null, log_id: ''})
})
afterEach(async () => {
  cleanup()
  vi.restoreAllMocks()
  await notificationService.clear()
})

async function openReview(fields: Partial<TxParams> = {}, origin = SITE) {
  const request = {chainId: 1, from: alice.address, to: CONTRACT.address, data: '0x01', ...fields}
  notificationService.requestApproval({approvalComponent: 'SignTx', params: {data: [request]}, origin}).catch(() => {})
  const {id: approvalId, signingTxId = ''} = await approvalOf('SignTx')
  const tx = {approvalId, signingTxId, request, chain: CHAINS.ETH, account: alice, origin, $ctx: undefined}
  const {result} = renderQuery(() => ({...useTxReview(tx), reloadMarks: useApprovalSecurityEngine().init}), undefined)
  return {
    tx,
    now: () => result.current,
    signable: () => waitFor(() => result.current.signable ?? expect.unreachable('Sign has to wait')),
    change(changed: (draft: TxDraft) => TxDraft) {
      const {draft, setDraft} = result.current
      act(() => setDraft(changed(draft ?? expect.unreachable('there is no draft'))))
    },
  }
}

it('signs only the newest edit, with its own explanation, whichever answer comes last', async () => {
  const {tx, now, signable, change} = await openReview()
  await signable()
  const [older, newer] = [later<PreExecResult>(), later<PreExecResult>()]
  const preExec = vi.mocked(openapi.preExecTx).mockReturnValueOnce(older.promise).mockReturnValueOnce(newer.promise)

  change(draft => withCallData(draft, '0x02'))
  expect(now().signable).toBeUndefined()
  await waitFor(() => expect(preExec).toHaveBeenCalledTimes(2))
  change(draft => withCallData(draft, '0x03'))
  await newer.answer(samplePreExec('0x03'))
  await signable()
  await older.answer(samplePreExec('0x02'))

  expect(approveTx(tx, await signable())).toMatchObject({data: '0x03', traceId: '0x03'})
  expect(transactionHistoryService.getSigningTx(tx.signingTxId)?.explain?.trace_id).toBe('0x03')
})

it('reads the nonce again for an edit, but keeps one that was chosen by hand', async () => {
  const {signable, change} = await openReview()
  await signable()
  nonceOnChain = '0x8'
  change(draft => withCallData(draft, '0x02'))
  expect((await signable()).draft.nonce).toBe('0x8')

  change(draft => withCallData(withAdvancedSettings(draft, {gasLimit: 70_000, nonce: 12}), '0x03'))
  expect((await signable()).draft).toMatchObject({nonce: '0xc', gasLimit: toQuantity(70_000)})
  expect(vi.mocked(openapi.preExecTx).mock.lastCall?.[0]).toMatchObject({tx: {nonce: '0xc'}, updateNonce: false})
})

it.each<[string, ((draft: TxDraft) => TxDraft) | undefined, object]>([
  ['as it was asked for', undefined, {data: '0x01', maxFeePerGas: toQuantity(10 * normal.price)}],
  [
    'with a lower approval and a faster level',
    draft => withGasChange(withCallData(draft, '0x02'), toGasChange(fast)),
    {data: '0x02', maxFeePerGas: toQuantity(10 * fast.price)},
  ],
])('is signed %s, but at no price or gas limit from before the phone slept', async (_, edit, signed) => {
  const {tx, now, signable, change} = await openReview()
  await signable()
  if (edit) change(edit)
  await signable()
  act(() => pretendAppState('background'))
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 3 * 3_600_000})
  onTestFinished(() => void vi.useRealTimers())
  const market = later<GasLevel[]>()
  vi.mocked(openapi.gasMarketV2).mockReturnValue(market.promise)
  act(() => pretendAppState('active'))
  await waitFor(() => expect(now().signable).toBeUndefined())
  const {gas, ...preExec} = samplePreExec()
  vi.mocked(openapi.preExecTx).mockResolvedValue({...preExec, gas: {...gas, gas_used: 600_000, gas_limit: 600_000}})
  await market.answer(gasMarket().map(level => ({...level, price: 10 * level.price})))
  expect(approveTx(tx, await signable())).toMatchObject({...signed, gas: toQuantity(900_000)})
})

it('keeps a typed gas price on offer when another level is chosen', async () => {
  const {now, signable, change} = await openReview()
  await signable()
  const typed = toGasChange({...fast, level: 'custom', price: 7.5 * GWEI})
  change(draft => withGasChange(draft, typed))
  change(draft => withGasChange(draft, toGasChange(fast)))
  expect(now().draft?.gasList).toContainEqual(typed)
})

it('is signed on a custom network at no price from before the phone slept', async () => {
  const prices = [5 * GWEI, 50 * GWEI]
  vi.spyOn(customTestnetService, 'getToken').mockResolvedValue({...JSON.parse('{}'), rawAmount: 1e18})
  vi.spyOn(customTestnetService, 'estimateGas').mockResolvedValue('0x5208')
  vi.spyOn(customTestnetService, 'getTransactionCount').mockResolvedValue(7)
  vi.spyOn(customTestnetService, 'getGasMarket').mockImplementation(async () => [
    {...normal, price: prices.shift() ?? 0},
  ])
  const request = {chainId: 1, from: alice.address, to: CONTRACT.address}
  const tx = {
    approvalId: 'a',
    signingTxId: '',
    request,
    chain: CHAINS.ETH,
    account: alice,
    origin: SITE,
    $ctx: undefined,
  }
  const {result} = renderQuery(() => useTestnetReview(tx), undefined)
  const price = () => result.current.signable?.draft.selectedGas.price
  await waitFor(() => expect(price()).toBe(5 * GWEI))
  act(() => pretendAppState('background'))
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 3 * 3_600_000})
  onTestFinished(() => void vi.useRealTimers())
  act(() => pretendAppState('active'))
  await waitFor(() => expect(price()).toBe(50 * GWEI))
})

it('replaces nothing that this wallet has sent since the sheet was opened, and leaves no gap where that has failed', async () => {
  function send(nonce: string) {
    const other = transactionHistoryService.addSigningTx({from: alice.address, chainId: 1, nonce})
    transactionHistoryService.updateSigningTx(other, {isSubmitted: true})
    return () => transactionHistoryService.removeSigningTx(other)
  }
  const refuse = send(nonceOnChain)
  const {tx, signable} = await openReview()
  const review = await signable()
  expect(review.draft.nonce).toBe('0x8')
  refuse()
  expect(approveTx(tx, review).nonce).toBe('0x7')
  const refuseNext = send('0x7')
  expect(approveTx(tx, review).nonce).toBe('0x8')
  refuseNext()
})

it('offers no other nonce when the pending payment that it was to replace is mined first', async () => {
  const {tx, signable, change} = await openReview()
  await signable()
  change(draft => withAdvancedSettings(draft, {gasLimit: Number(draft.gasLimit), nonce: 6}))
  const signed = {...approveTx(tx, await signable()), chainId: 1}
  expect(await explainFailure('nonce too low', signed)).toMatchObject({retryUpdateType: false})
})

it.each([
  ["replaces a dapp's gas limit", SITE, 60_000],
  ["keeps the app's gas limit", INTERNAL_REQUEST_ORIGIN, 500_000],
])('%s', async (_, origin, limit) => {
  const {tx, signable} = await openReview({gas: toQuantity(500_000)}, origin)
  expect(approveTx(tx, await signable()).gas).toBe(toQuantity(limit))
})

it('leaves room for all the gas that the simulation has used, whatever limit it names', async () => {
  const preExec = samplePreExec()
  vi.mocked(openapi.preExecTx).mockResolvedValue({...preExec, gas: {...preExec.gas, gas_limit: 21_000}})
  const {tx, signable} = await openReview()
  expect(approveTx(tx, await signable()).gas).toBe(toQuantity(60_000))
})

it.each([
  {whose: 'of the app itself', origin: INTERNAL_REQUEST_ORIGIN, isSignable: true},
  {whose: 'of a site', origin: SITE, isSignable: false},
  {whose: "in a Safe's queue", origin: INTERNAL_REQUEST_ORIGIN, queuedSafeTx: JSON.parse('{}'), isSignable: false},
])('while nothing can be parsed, a call $whose can be signed: $isSignable', async ({origin, isSignable, ...fields}) => {
  vi.mocked(openapi.parseTx).mockRejectedValue(new Error('down'))
  const {now} = await openReview(fields, origin)
  await waitFor(() => expect([Boolean(now().signable), now().hasFailed]).toEqual([isSignable, !isSignable]))
})

it('waits after a simulation that could not be asked for, but not after one that reverts', async () => {
  vi.mocked(openapi.preExecTx).mockRejectedValueOnce(new Error('down')).mockResolvedValue(samplePreExec('0x01', false))
  const {now, signable} = await openReview()
  await waitFor(() => expect(now().error?.message).toBe('down'))
  expect(now().signable).toBeUndefined()
  act(() => void now().retry())
  expect((await signable()).draft.gasLimit).toBe(toQuantity(1_000_000))
})

it.each<[string, () => unknown]>([
  ['a balance', () => vi.mocked(requestETHRpc).mockResolvedValueOnce(null)],
  ['a gas market', () => answerOnce(openapi.gasMarketV2, [{level: 'normal', price: null}])],
])('takes %s that makes no sense for a failure, which can be tried again', async (_, spoil) => {
  spoil()
  vi.spyOn(openapi, 'checkGasAccountTxs')
  answerOnce(openapi.checkGasAccountTxs, null)
  const {now, signable} = await openReview()
  await waitFor(() => expect(now().hasFailed).toBe(true))
  expect(now().signable).toBeUndefined()
  act(() => void now().retry())
  await waitFor(() => expect(now().gasPayment.isGasCostLoading).toBe(false))
  await signable()
})

it('warns of a contract that could not be looked up, and judges again when it is marked', async () => {
  const {now, signable} = await openReview()
  await signable()
  expect(now().findings.risk.securityLevel).toBe('warning')
  storeMark('blocked', CONTRACT)
  act(() => now().reloadMarks())
  expect(now().signable).toBeUndefined()
  await signable()
  expect(now().findings.risk).toMatchObject({hasUnProcessSecurityResult: true, securityLevel: 'forbidden'})
  storeMark('noMark', CONTRACT)
})

it('takes free gas only for the price that the sponsor was asked about', async () => {
  const second = later<GaslessCheck>()
  vi.spyOn(openapi, 'gasLessTxCheck')
    .mockResolvedValueOnce({is_gasless: true, promotion: {id: 'spring', config: {}}})
    .mockReturnValueOnce(second.promise)
  const {now, signable, change} = await openReview()
  await waitFor(() => expect(now().gasPayment.showGasLess).toBe(true))
  act(() => now().gasPayment.enableGasLess())
  expect(now().gasPayment.useGasLess).toBe(true)

  change(draft => withGasChange(draft, toGasChange(fast)))
  expect(now().signable).toBeUndefined()
  await second.answer({is_gasless: false})
  await signable()
  expect(now().gasPayment.useGasLess).toBe(false)
})

it('never changes by itself who pays once that was settled', async () => {
  vi.spyOn(openapi, 'gasLessTxCheck').mockResolvedValue({is_gasless: false})
  vi.spyOn(openapi, 'checkGasAccountTxs').mockResolvedValue({
    balance_is_enough: true,
    chain_not_support: false,
    is_gas_account: true,
  } as Awaited<ReturnType<typeof openapi.checkGasAccountTxs>>)
  const {now, signable, change} = await openReview()
  await signable()
  await waitFor(() => expect(now().gasPayment.canGotoUseGasAccount).toBe(true))
  expect(now().gasPayment.gasMethod).toBe('native')

  change(draft => withGasChange(draft, toGasChange({...fast, level: 'custom', price: 19_000 * GWEI})))
  await waitFor(() => expect(now().gasPayment.showGasLess).toBe(true))
  await signable()
  expect(now().gasPayment.gasMethod).toBe('native')
})

it('refuses an absurd price, and does not remember it', async () => {
  const {tx, signable, change} = await openReview()
  await signable()
  change(draft => withGasChange(draft, toGasChange({...fast, level: 'custom', price: 20_001 * GWEI})))
  const review = await signable()
  expect(() => approveTx(tx, review)).toThrow('GasPrice too high')
  expect(preferenceService.getLastTimeGasSelection(1)).toBeFalsy()
})

it('leaves the record alone once the push has it, so that its nonce stays taken', async () => {
  const {tx, signable} = await openReview()
  const review = await signable()
  act(() => notificationService.resolveApproval(approveTx(tx, review)))
  transactionHistoryService.updateSigningTx(tx.signingTxId, {isSubmitted: true})
  recordReview(tx, review)
  expect(transactionHistoryService.getNonceByChain(alice.address, 1, 7)).toBe(8)
  transactionHistoryService.removeSigningTx(tx.signingTxId)
})
