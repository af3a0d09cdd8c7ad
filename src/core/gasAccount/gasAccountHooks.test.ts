// @vitest-environment happy-dom
import {act, cleanup} from '@testing-library/react'
import {verifyMessage} from 'viem'
import {afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {addWatchAddress} from '@/core/accounts/apisAddress'
import {gasAccountService, keyringService} from '@/core/container'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {HttpClient} from '@/core/foundation/api/HttpClient'
import {openapi} from '@/core/foundation/api/openapi'
import type {GasAccountCheck, GasAccountHistory} from '@/core/foundation/api/records/gasAccount'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {add0x} from '@/core/foundation/format/address'
import {queryClient} from '@/core/foundation/query/queryClient'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {alice, bob, openWallet} from '@/core/provider/testRequests'
import {reportDeposits, useRepeatDepositReports} from './deposit/reportDeposits'
import {useGasAccountLogin} from './gasAccountLogin'
import {setGasAccount} from './gasAccountSig'
import {EMPTY_HISTORY, toHistoryRows} from './historySet'
import {settlePurchase} from './purchase/settlePurchase'
import {renewHistory, useGasAccountHistory} from './useGasAccountHistory'
import {useGasAccountInfo} from './useGasAccountInfo'
import {useGasAccountTxsCheck} from './useGasAccountTxsCheck'
import {useUncreditedPayments} from './useUncreditedPayments'
import {useWithdrawForm} from './withdraw/useWithdrawForm'

const ofAlice = {account_id: alice.address, user_addr: bob.address, chain_id: 'eth', amount: 10}
const storedSig = () => gasAccountService.getGasAccountSig().sig ?? ''
const offline = new HttpError('network', 'offline')

beforeAll(openWallet)
beforeEach(() => {
  vi.useFakeTimers()
  setGasAccount('secret', alice)
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
  vi.useRealTimers()
})

describe('login', () => {
  it("is the account's signature of the service's text, tried three times", async () => {
    const text = `Log in to the gas account of ${bob.address}`
    vi.spyOn(openapi, 'getGasAccountSignText').mockResolvedValue({text})
    const service = vi.spyOn(openapi, 'loginGasAccount').mockResolvedValue({success: false})
    const {result} = renderQuery(useGasAccountLogin, undefined)
    const visit = new AbortController()
    await expect(result.current.login(bob, visit.signal)).rejects.toThrow('page.gasAccount.loginFailed')
    expect(storedSig()).toBe('secret')

    service.mockRejectedValueOnce(offline).mockRejectedValueOnce(offline).mockResolvedValue({success: true})
    const login = result.current.login(bob, visit.signal)
    await pass(5000)
    await login
    const signed = {address: add0x(bob.address), message: text, signature: add0x(storedSig())}
    expect(await verifyMessage(signed)).toBe(true)
  })

  it('stays when the logout is refused or gets no answer, and ends when the service knows the login no more', async () => {
    const service = vi.spyOn(openapi, 'logoutGasAccount').mockResolvedValue({success: false})
    const {result} = renderQuery(useGasAccountLogin, undefined)
    await expect(result.current.logout()).rejects.toThrow('page.gasAccount.pleaseRetry')
    service.mockRejectedValue(offline)
    await expect(result.current.logout()).rejects.toThrow('offline')
    expect(result.current.isLogin).toBe(true)
    service.mockRejectedValue(new Error('gas account verified failed'))
    await act(result.current.logout)
    expect(result.current.isLogin).toBe(false)
  })

  const status = (status: number, body: unknown) => new HttpError('status', '', {status, body})

  it.each([
    ['stays', 'the phone is offline', offline],
    ['stays', 'the service is down', status(503, '')],
    ['stays', 'the service is busy', new Error('Too many requests')],
    ['stays', 'the service is busy, and says so with a refusing status', status(403, {err_msg: 'Rate limit exceeded'})],
    ['stays', 'a gateway turns the phone away', status(403, '<h1>Blocked</h1>')],
    ['stays', 'a gateway does not find the service', status(404, '404 page not found')],
    ['ends', 'it is refused in other words than usual', new Error('Invalid sig')],
    ['ends', 'it has timed out', new Error('Session timed out')],
    ['ends', 'it is refused by a status', status(403, {detail: 'no'})],
    ['ends', 'it is refused with the status of a failure', status(500, {err_msg: 'gas account verified failed'})],
    ['ends', 'it is refused with a page', status(401, '<h1>Unauthorized</h1>')],
    ['ends', 'the reply has no account', undefined],
  ])('%s when %s', async (outcome, _, failure) => {
    const info = vi.spyOn(openapi, 'getGasAccountInfo').mockResolvedValue({})
    if (failure) info.mockRejectedValue(failure)
    renderQuery(useGasAccountInfo, undefined)
    await pass(1)
    expect(storedSig()).toBe(outcome === 'stays' ? 'secret' : '')
  })

  it('is not ended by the late rejection of the one before it, and is in no key of the cache', async () => {
    vi.spyOn(openapi, 'getGasAccountInfo')
      .mockImplementationOnce(() => sleep(100).then(() => ({})))
      .mockResolvedValue({account: {id: bob.address, balance: 5}})
    const {result, client} = renderQuery(useGasAccountInfo, undefined)
    act(() => setGasAccount('newer', bob))
    await pass(200)
    expect(result.current.value?.account.balance).toBe(5)
    expect(JSON.stringify(client.getQueriesData({}))).not.toMatch(/secret|newer/)
  })

  it('ends when the last key of its address is removed, whatever is still watched', async () => {
    const watched = {...alice, type: 'Watch Address'}
    const accounts = vi.spyOn(keyringService, 'getAllAddresses')
    for (const [left, removed, sig] of [
      [[], bob, 'secret'],
      [[alice], watched, 'secret'],
      [[watched], alice, ''],
    ] as const) {
      accounts.mockResolvedValue([...left])
      keyringService.emit('removedAccount', removed.address)
      await pass(1)
      expect(storedSig()).toBe(sig)
    }
  })
})

it('reports a deposit again once it is mined, if the service did not know of it before', async () => {
  vi.spyOn(openapi, 'getGasAccountInfo').mockResolvedValue({})
  const report = vi.spyOn(openapi, 'rechargeGasAccount').mockRejectedValue(new Error('not found'))
  gasAccountService.addUnreportedDeposit({...ofAlice, tx_id: '0xpaid', nonce: 1})
  renderQuery(useRepeatDepositReports, undefined)
  await pass(1)
  expect(report).toHaveBeenCalled()
  report.mockResolvedValue()
  eventBus.emit(EVENTS.TX_COMPLETED, {address: bob.address, hash: '0xpaid'})
  await pass(1)
  expect(gasAccountService.getUnreportedDeposits(alice.address)).toEqual([])
})

it('gives up a deposit that the service refuses time after time, until it is mined', async () => {
  openapi.initSync()
  const send = vi.spyOn(HttpClient.prototype, 'send').mockResolvedValue({success: false, msg: 'not found'})
  const countReports = () => send.mock.calls.filter(([{path}]) => path.endsWith('/recharge')).length
  recovery.start()
  onTestFinished(() => recovery.stop())
  gasAccountService.addUnreportedDeposit({...ofAlice, tx_id: '0xslow', nonce: 1})
  renderQuery(useRepeatDepositReports, undefined)
  await pass(3_600_000)
  const most = countReports()
  expect(most).toBeGreaterThan(20)
  await pass(3_600_000)
  expect(countReports()).toBe(most)

  // The service may see it some seconds later still.
  eventBus.emit(EVENTS.TX_COMPLETED, {address: bob.address, hash: '0xslow'})
  await pass(1)
  send.mockResolvedValue({success: true})
  await pass(60_000)
  expect(gasAccountService.getUnreportedDeposits(alice.address)).toEqual([])
})

describe('withdrawal', () => {
  const watched = '0x5853ed4f26a3fcea565b3fbc698bb19cdf6deb85'
  const chain = {chain_id: 'eth', withdraw_limit: 20, withdraw_fee: 1, l1_balance: 50}

  async function renderForm() {
    const targets = [watched, alice.address].map(recharge_addr => ({
      recharge_addr,
      total_withdraw_limit: recharge_addr === watched ? 90 : 20,
      recharge_chain_list: [chain],
    }))
    vi.spyOn(openapi, 'getWithdrawList').mockResolvedValue(targets)
    const {result} = renderQuery(() => ({info: useGasAccountInfo(), ...useWithdrawForm(20)}), undefined)
    await pass(1)
    return result
  }

  it('goes to an address that is only watched if the person chooses it', async () => {
    await addWatchAddress(watched)
    const form = await renderForm()
    expect(form.current.withdrawList.map(({recharge_addr}) => recharge_addr)).toEqual([alice.address, watched])
    expect(form.current.recipient?.recharge_addr).toBe(alice.address)
    const [, target] = form.current.withdrawList
    act(() => target && form.current.chooseRecipient(target))
    expect(form.current.recipient?.recharge_addr).toBe(watched)
  })

  it.each([
    ['is lost', () => Promise.reject(offline)],
    ['says nothing', async () => ({}) as {success: boolean}],
  ])('whose answer %s fails only once it is known what is left', async (_, answer) => {
    const account = {id: alice.address, balance: 20}
    const info = vi.spyOn(openapi, 'getGasAccountInfo').mockResolvedValue({account})
    const form = await renderForm()
    act(() => form.current.chooseChain(chain))
    const steps: string[] = []
    info.mockImplementation(async () => {
      await sleep(5000)
      steps.push('read')
      return {account}
    })
    vi.spyOn(openapi, 'withdrawGasAccount').mockImplementation(answer)
    void form.current.withdraw().catch(() => steps.push('failed'))
    await pass(5001)
    expect(steps).toEqual(['read', 'failed'])
  })
})

describe('history', () => {
  const entry = (id: number) => ({tx_id: `0x${id}`, chain_id: 'eth', create_at: id, usd_value: 1, history_type: 'tx'})
  const entries = (newest: number) => Array.from({length: newest}, (_, index) => entry(newest - index))

  function serve(history: {settled: number; pending: GasAccountHistory['recharge_list']}) {
    return vi.spyOn(openapi, 'getGasAccountHistory').mockImplementation(async ({start, limit}) => ({
      history_list: entries(history.settled).slice(start, start + limit),
      recharge_list: history.pending,
      withdraw_list: [],
      pagination: {total: history.settled + history.pending.length},
    }))
  }

  it('repeats no entry when a new one shifts the pages', async () => {
    const history = {settled: 12, pending: []}
    serve(history)
    const {result} = renderQuery(useGasAccountHistory, undefined, queryClient)
    await pass(1)
    history.settled = 13
    act(result.current.loadMore)
    await pass(1)
    expect(result.current.txList?.list).toEqual(entries(12))

    void renewHistory()
    await pass(1)
    expect(result.current).toMatchObject({txList: {list: entries(13)}, noMore: true})
  })

  it.each([
    {
      kind: 'deposit',
      note: (id: string) => gasAccountService.addUnreportedDeposit({...ofAlice, tx_id: id, nonce: 1}),
      report: () => reportDeposits(),
    },
    {
      kind: 'purchase',
      note: (id: string) => gasAccountService.addUncreditedPurchase({id, accountId: alice.address, amount: 10}),
      report: (id: string) => settlePurchase({id, productId: 'gas_account_10', isPaid: true, finish: async () => {}}),
    },
  ])('lists a $kind without a break while the service takes it over', async ({note, report}) => {
    const history: Parameters<typeof serve>[0] = {settled: 0, pending: []}
    const read = serve(history).getMockImplementation() ?? expect.unreachable()
    vi.mocked(openapi.getGasAccountHistory).mockImplementation(query => sleep(100).then(() => read(query)))
    const take = async () => {
      history.pending = [{...entry(1), amount: 10}]
    }
    vi.spyOn(openapi, 'rechargeGasAccount').mockImplementation(take)
    vi.spyOn(openapi, 'confirmIapOrder').mockImplementation(take)
    const {result} = renderQuery(
      () => toHistoryRows(useGasAccountHistory().txList ?? EMPTY_HISTORY, useUncreditedPayments()),
      undefined,
      queryClient,
    )
    await pass(200)
    act(() => note('0x1'))
    void report('0x1')
    for (let step = 0; step < 10; step++) {
      await pass(30)
      expect(result.current).toHaveLength(1)
    }
    expect(history.pending).toHaveLength(1)
  })

  it('polls while a deposit is pending, and reads the balance again when it has settled', async () => {
    const history = {settled: 1, pending: [{...entry(2), amount: 5}]}
    const service = serve(history)
    const info = vi.spyOn(openapi, 'getGasAccountInfo').mockResolvedValue({account: {id: alice.address, balance: 0}})
    const {result} = renderQuery(() => ({info: useGasAccountInfo(), ...useGasAccountHistory()}), undefined)
    await pass(1)
    await pass(2100)
    expect(service).toHaveBeenCalledTimes(2)
    expect(info).toHaveBeenCalledTimes(1)

    Object.assign(history, {settled: 2, pending: []})
    await pass(2100)
    await pass(10_000)
    expect(result.current.txList).toMatchObject({list: entries(2), rechargeList: []})
    expect(service).toHaveBeenCalledTimes(3)
    expect(info).toHaveBeenCalledTimes(2)
  })
})

describe('payment check', () => {
  const covered: GasAccountCheck = {
    balance_is_enough: true,
    chain_not_support: false,
    is_gas_account: true,
    gas_account_cost: {estimate_tx_cost: 1, gas_cost: 1, total_cost: 3},
  }
  const txs = (gasPrice: string) => [{chainId: 1, from: alice.address, gasPrice}]
  const options = {isReady: true, txs: txs('0x1'), isSupportedAddr: true, currentAccount: alice}

  async function renderCheck(change = {}) {
    const check = renderQuery(useGasAccountTxsCheck, {...options, ...change})
    await pass(1)
    return check
  }

  it.each([
    [{}, {}, {pay: true, offer: true, deposit: false}],
    [{is_gas_account: false}, {}, {pay: false, offer: true, deposit: false}],
    [{balance_is_enough: false}, {}, {pay: false, offer: false, deposit: true}],
    [{chain_not_support: true}, {}, {pay: false, offer: false, deposit: false}],
    [{}, {isSupportedAddr: false}, {pay: false, offer: false, deposit: false}],
    [{}, {isReady: false}, {pay: false, offer: false, deposit: false}],
  ])('reply %j with %j', async (reply, change, flags) => {
    vi.spyOn(openapi, 'checkGasAccountTxs').mockResolvedValue({...covered, ...reply})
    const {current} = (await renderCheck(change)).result
    const {isReadyToPay: pay, canGotoUseGasAccount: offer, canDepositUseGasAccount: deposit} = current
    expect({pay, offer, deposit}).toEqual(flags)
    expect(current.isGasCostLoading).toBe('isReady' in change)
  })

  it('pays on an earlier reply only for the same transactions', async () => {
    const service = vi.spyOn(openapi, 'checkGasAccountTxs').mockResolvedValueOnce(covered).mockRejectedValue(offline)
    const {result, rerender} = await renderCheck()
    await pass(400)
    expect(service).toHaveBeenCalledTimes(2)
    expect(result.current.isReadyToPay).toBe(true)

    rerender({...options, txs: txs('0x2')})
    expect(result.current.isReadyToPay).toBe(false)
    await pass(400)
    expect(result.current).toMatchObject({isReadyToPay: false, gasAccountCost: undefined, isGasCostLoading: false})
  })
})
