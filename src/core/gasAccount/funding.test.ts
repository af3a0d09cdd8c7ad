import {createPublicClient, erc20Abi, http, numberToHex, parseEther, parseUnits} from 'viem'
import {afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import type {KeyringAccount} from '@/core/accounts/Account'
import {gasAccountService, notificationService, transactionHistoryService} from '@/core/container'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {queryClient} from '@/core/foundation/query/queryClient'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {alice, approvalOf, bob, openWallet, review} from '@/core/provider/testRequests'
import {sendTransaction} from '@/core/signing/send/sendTransaction'
import {pretendOs} from '@/platform/os'
import {PurchaseCancelled, PurchaseDeferred, pretendPaymentAnswer, store} from '@/platform/purchases'
import {CONTRACTS} from '../../../local-network/chain/operator'
import {LocalNetworkControl} from '../../../local-network/control/LocalNetworkControl'
import type {LocalNetwork} from '../../../local-network/startLocalNetwork'
import {startNetworkForApp} from '../../../local-network/testing/startNetworkForApp'
import {reportDeposits} from './deposit/reportDeposits'
import {afterTopUpGasAccount, buildTopUpGasAccount, noteDeposit, type TopUp} from './deposit/topUpGasAccount'
import {setGasAccount} from './gasAccountSig'
import {buyGasCredit} from './purchase/buyGasCredit'
import {listenToPurchases} from './purchase/purchaseListener'
import {sendPersonalMessage} from './sendPersonalMessage'

const ALICE = '0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266'

let network: LocalNetwork
let control: LocalNetworkControl

const balance = async () => (await openapi.getGasAccountInfoV2({id: ALICE})).account.balance

async function logIn(account: KeyringAccount) {
  const {text} = await openapi.getGasAccountSignText(account.address)
  const {txHash: sig = ''} = await sendPersonalMessage({data: [text, account.address], account})
  await openapi.loginGasAccount({sig, account_id: account.address})
  setGasAccount(sig, account)
  return sig
}

beforeAll(async () => {
  network = await startNetworkForApp()
  control = new LocalNetworkControl(network.apiUrl)
  await openWallet()
  await control.fund({address: ALICE, amount: parseEther('10')})
  await control.fund({address: ALICE, amount: parseUnits('100', 6), token: CONTRACTS.dollar})
})
afterAll(() => network.stop())
beforeEach(() => control.setGasAccount(ALICE, 0))
afterEach(async () => {
  vi.restoreAllMocks()
  await control.answerAsUsual()
})

function recoverByClock() {
  vi.useFakeTimers()
  recovery.start()
  onTestFinished(() => {
    recovery.stop()
    vi.useRealTimers()
  })
}

function takeOnceAfterOutage() {
  return vi
    .fn<() => Promise<void>>()
    .mockRejectedValueOnce(new HttpError('network', 'down'))
    .mockResolvedValueOnce()
    .mockRejectedValue(new Error('refused'))
}

describe('a deposit by token', () => {
  const topUp: TopUp = {
    accountId: alice.address,
    account: alice,
    chainServerId: 'eth',
    tokenId: CONTRACTS.dollar,
    amount: 10,
    rawAmount: parseUnits('10', 6),
  }
  const unchecked = {shown: {}, ignoreSimulationFailed: true, agreedGas: 1, waitCompleted: false}
  const send = async (tx: Parameters<typeof sendTransaction>[0]['tx']) =>
    (await sendTransaction({tx, chainServerId: 'eth', account: alice, ...unchecked})).txHash

  const history = transactionHistoryService
  /** Sends one that the service has not been told of, and gives its record in the history. */
  async function deposit() {
    await logIn(alice)
    const hash = await send(await buildTopUpGasAccount(topUp))
    noteDeposit(topUp, hash)
    const sent = history.getTransactionGroups({address: ALICE}).flatMap(({txs}) => txs)
    return {hash, first: sent.find(tx => tx.hash === hash) ?? expect.unreachable()}
  }

  it('is reported with its own nonce, by its own gas account, until the service has it, and can go back', async () => {
    await logIn(alice)
    const hash = await send(await buildTopUpGasAccount(topUp))
    await send({chainId: 1, from: alice.address, to: bob.address, value: numberToHex(1)})
    noteDeposit(topUp, hash)

    for (const answer of [
      {status: 500},
      {body: {success: false, msg: 'not seen yet'}},
      {body: {error: {code: 7}}},
      {body: 'Back soon'},
      {body: '<html>Back soon'},
      {losesAnswer: true},
    ]) {
      await control.answer({path: '/v1/gas_account/recharge', ...answer, times: 1})
      expect(await reportDeposits()).toBe(false)
    }
    await logIn(bob)
    expect(await reportDeposits()).toBe(false)
    const sig = await logIn(alice)
    expect(JSON.stringify(gasAccountService.getUnreportedDeposits(ALICE))).not.toContain(sig)
    expect(await reportDeposits()).toBe(true)
    expect(await reportDeposits()).toBe(false)
    expect(await balance()).toBe(10)

    const wish = {sig, account_id: ALICE, user_addr: ALICE, chain_id: 'eth', amount: 10, fee: 0.25}
    await expect(openapi.withdrawGasAccount({...wish, chain_id: 'bsc'})).rejects.toThrow('cannot be withdrawn')
    await openapi.withdrawGasAccount(wish)
    await expect(openapi.withdrawGasAccount(wish)).rejects.toThrow('cannot be withdrawn')
    const node = createPublicClient({transport: http(network.rpcUrls[1])})
    const held = () =>
      node.readContract({address: CONTRACTS.dollar, abi: erc20Abi, functionName: 'balanceOf', args: [ALICE]})
    await expect.poll(held).toBe(parseUnits('99.75', 6))
  })

  it('is reported by the hash that was mined once it was sped up: the service may know no other', async () => {
    const {first} = await deposit()
    history.addTx({...first, hash: '0xfaster', createdAt: first.createdAt + 1})
    history.completeTx({address: ALICE, chainId: 1, nonce: first.nonce, hash: '0xfaster'})
    // Once a later payment is mined, the history forgets the slower one.
    await history.clearBefore({address: ALICE, chainId: 1, nonce: first.nonce + 1})

    const report = vi.spyOn(openapi, 'rechargeGasAccount').mockResolvedValue()
    expect(await reportDeposits()).toBe(true)
    expect(report).toHaveBeenCalledWith(expect.objectContaining({tx_id: '0xfaster', nonce: first.nonce}))
    expect(gasAccountService.getUnreportedDeposits(ALICE)).toEqual([])
  })

  describe('that will never pay', () => {
    const unreportedAfter = async (status: number) => {
      await control.answer({path: '/v1/gas_account/recharge', status, times: 1})
      expect(await reportDeposits()).toBe(false)
      return gasAccountService.getUnreportedDeposits(ALICE).length
    }

    it('as its push was lost and is not tried again is given up once the service refuses it', async () => {
      const {nonce} = (await deposit()).first
      history.giveUp({address: ALICE, chainId: 1, nonce})
      expect(await unreportedAfter(404)).toBe(0)
    })

    it.each(['cancelled', 'reverted'])('as it was %s is given up once the service refuses it', async end => {
      const {hash, first} = await deposit()
      const cancellation = {...first, hash: '0xcancelled', rawTx: {...first.rawTx, to: ALICE, data: '0x'}}
      if (end === 'cancelled') history.addTx(cancellation)
      const mined = end === 'cancelled' ? {hash: cancellation.hash} : {hash, success: false}

      expect(await unreportedAfter(404)).toBe(1)
      history.completeTx({address: ALICE, chainId: 1, nonce: first.nonce, ...mined})
      // Once a later payment is mined, the history forgets what was cancelled.
      await history.clearBefore({address: ALICE, chainId: 1, nonce: first.nonce + 1})
      expect(await unreportedAfter(500)).toBe(1)
      expect(await unreportedAfter(404)).toBe(0)
    })

    it('as another wallet has replaced it is given up, but not while its nonce is free', async () => {
      await logIn(alice)
      const {nonce} = (await deposit()).first
      await reportDeposits()
      const unknown = {account_id: ALICE, user_addr: ALICE, chain_id: 'eth', amount: 10, tx_id: `0x${'5a'.repeat(32)}`}
      gasAccountService.addUnreportedDeposit({...unknown, nonce: nonce + 100})
      expect(await unreportedAfter(404)).toBe(1)
      gasAccountService.removeUnreportedDeposit(unknown)
      gasAccountService.addUnreportedDeposit({...unknown, nonce})
      history.dropReplaced({address: ALICE, chainId: 1, nonce})
      // The block that has used it is final by now.
      await control.answer({
        path: '/rpc/1',
        rpcMethod: 'eth_getTransactionCount',
        body: {result: numberToHex(nonce + 1)},
      })
      expect(await unreportedAfter(404)).toBe(0)
    })
  })

  it('is noted as its push begins, in case the app ends before its outcome, and is none if that fails', async () => {
    await logIn(alice)
    const noted = () => gasAccountService.getUnreportedDeposits(ALICE).length
    const submit = vi.spyOn(openapi, 'submitTxV2').mockImplementationOnce(async () => {
      expect(noted()).toBe(1)
      throw new Error('too poor')
    })
    const sending = sendRequest({
      data: {method: 'eth_sendTransaction', params: [await buildTopUpGasAccount(topUp)]},
      session: INTERNAL_REQUEST_SESSION,
      account: alice,
      onRecorded: hash => noteDeposit(topUp, hash),
    })
    notificationService.resolveApproval(await review(await approvalOf('SignTx')))
    await expect(sending).rejects.toThrow('too poor')
    expect(submit).toHaveBeenCalledOnce()
    expect(noted()).toBe(0)
  })

  it('is kept when its person has cleared what was pending, though the node that is asked does not know it yet', async () => {
    await deposit()
    history.clearPendingTransactions(ALICE)
    await control.answer({path: '/rpc/1', rpcMethod: 'eth_getTransactionByHash', body: {result: null}})
    await control.answer({path: '/v1/gas_account/recharge', status: 404, times: 1})
    expect(await reportDeposits()).toBe(false)
    expect(await reportDeposits()).toBe(true)
  })

  it('is reported again after a refusal: the service may see a transfer some seconds after it was mined', async () => {
    await deposit()
    recoverByClock()
    recovery.resume()
    onTestFinished(recovery.addWaiter({readAgain: reportDeposits}))
    await control.answer({path: '/v1/gas_account/recharge', status: 404, body: {error: 'unknown'}, times: 1})
    expect(await reportDeposits()).toBe(false)
    const unreported = async () => {
      await vi.advanceTimersByTimeAsync(1000)
      return gasAccountService.getUnreportedDeposits(ALICE)
    }
    await expect.poll(unreported).toEqual([])
  })

  it('is heard of once an outage has ended, though the service takes it no second time', async () => {
    await logIn(alice)
    recoverByClock()
    vi.spyOn(openapi, 'getGasAccountInfo').mockResolvedValue({})
    vi.spyOn(openapi, 'rechargeGasAccount').mockImplementation(takeOnceAfterOutage())
    onTestFinished(recovery.addWaiter({readAgain: reportDeposits}))
    noteDeposit(topUp, '0xpaid')
    expect(await reportDeposits()).toBe(false)
    await vi.advanceTimersByTimeAsync(10_000)
    expect(gasAccountService.getUnreportedDeposits(ALICE)).toEqual([])
  })

  it('fails without a deposit address, a hash or a login', async () => {
    await logIn(alice)
    await expect(buildTopUpGasAccount({...topUp, chainServerId: 'xdai'})).rejects.toThrow('chainNotSupported')
    expect(() => afterTopUpGasAccount(topUp, undefined)).toThrow('depositFailed')
    expect(gasAccountService.getUnreportedDeposits(ALICE)).toEqual([])
    setGasAccount()
    await expect(buildTopUpGasAccount(topUp)).rejects.toThrow('page.gasAccount.loginFirst')
  })
})

describe('a purchase', () => {
  const CONFIRM = '/v1/gas_account/confirm_iap_order'
  const product = {id: 'gas_account_10', price: 10}
  let stop = () => {}
  function restart() {
    stop()
    stop = listenToPurchases()
  }
  const buy = () => buyGasCredit(product, ALICE)
  const allFinished = () => expect.poll(store.unfinishedPurchases).toEqual([])
  const uncredited = () => gasAccountService.getGasAccountData('uncreditedPurchases') ?? []

  beforeEach(() => {
    pretendPaymentAnswer('buy')
    restart()
  })
  afterEach(allFinished)

  it.each(['android', 'ios'] as const)('on %s is pending until the service answers, and is credited once', async os => {
    pretendOs(os)
    await control.answer({path: CONFIRM, losesAnswer: true, times: 1})
    const confirm = vi.spyOn(openapi, 'confirmIapOrder')
    const buying = buy()
    await vi.waitUntil(() => confirm.mock.calls.length)
    // The app may end here.
    expect(uncredited()).toMatchObject([{accountId: ALICE, amount: 10}])
    expect(await buying).toBe('pending')
    expect(uncredited()).toHaveLength(1)
    restart()
    await allFinished()
    expect(uncredited()).toEqual([])
    expect(await balance()).toBe(7)
  })

  it('is finished at once, and shows as pending until the history has been read', async () => {
    let endReading = () => {}
    const reading = new Promise<void>(resolve => {
      endReading = resolve
    })
    vi.spyOn(queryClient, 'invalidateQueries').mockReturnValue(reading)
    expect(await buy()).toBe('credited')
    await allFinished()
    expect(uncredited()).toHaveLength(1)
    endReading()
    await expect.poll(uncredited).toEqual([])
  })

  it('is asked of the store only once the older one of the same product is finished', async () => {
    const request = vi.spyOn(store, 'requestPurchase')
    await control.answer({path: CONFIRM, status: 500, times: 2})
    expect(await buy()).toBe('pending')
    expect(await buy()).toBe('pending')
    expect(await buy()).toBe('credited')
    expect(request).toHaveBeenCalledOnce()
    expect(await buy()).toBe('credited')
    expect(await balance()).toBe(14)

    // Nor is it paid for again while the service refuses to credit it, whatever the words.
    for (const refusal of [
      {body: {error_code: 400, error_msg: 'unknown order'}},
      {body: {success: false, msg: 'already processed a refund for this order'}},
      {body: {error: 'unknown order'}},
      {status: 409, body: {error: 'DUPLICATE_ORDER'}},
    ]) {
      await control.answer({path: CONFIRM, ...refusal, times: 1})
      expect(await buy()).toBe('pending')
    }
    expect(request).toHaveBeenCalledTimes(3)
    // The service has only seen it late. Who presses again means this one.
    expect(await buy()).toBe('credited')
    expect(request).toHaveBeenCalledTimes(3)
  })

  it('for which the store has no money yet is pending, also when the service is down as that comes', async () => {
    const {onPurchase} = store
    vi.spyOn(openapi, 'confirmIapOrder')
    vi.spyOn(store, 'onPurchase').mockImplementation(listener =>
      onPurchase(purchase => listener({...purchase, isPaid: false})),
    )
    restart()
    expect(await buy()).toBe('pending')
    vi.spyOn(store, 'requestPurchase').mockRejectedValueOnce(new PurchaseDeferred())
    vi.spyOn(store, 'unfinishedPurchases').mockResolvedValueOnce([])
    expect(await buy()).toBe('pending')
    expect(openapi.confirmIapOrder).not.toHaveBeenCalled()
    vi.restoreAllMocks()
    await control.answer({path: CONFIRM, status: 500, times: 1})
    restart()
    await expect.poll(uncredited).toMatchObject([{accountId: ALICE, amount: 10}])
    restart()
  })

  it('is finished once an outage has ended, though the service takes it no second time', async () => {
    recoverByClock()
    vi.spyOn(openapi, 'confirmIapOrder').mockImplementation(takeOnceAfterOutage())
    await store.requestPurchase({productId: product.id, appAccountToken: 'uuid', obfuscatedAccountId: ALICE})
    await vi.advanceTimersByTimeAsync(10_000)
    expect(await store.unfinishedPurchases()).toEqual([])
  })

  it('is credited after the unlock, though the phone was locked while the service was asked in vain', async () => {
    recoverByClock()
    const confirm = vi.spyOn(openapi, 'confirmIapOrder').mockResolvedValue()
    confirm.mockImplementationOnce(async () => {
      recovery.forget()
      throw new HttpError('network', 'down')
    })
    await store.requestPurchase({productId: product.id, appAccountToken: 'uuid', obfuscatedAccountId: ALICE})
    await vi.advanceTimersByTimeAsync(10_000)
    expect(await store.unfinishedPurchases()).toEqual([])
  })

  it('that the service refuses time after time is told again at the next start only', async () => {
    recoverByClock()
    const request = openapi.request ?? expect.unreachable()
    const send = vi.spyOn(request, 'send').mockRejectedValue(new HttpError('status', 'refused', {status: 404}))
    await store.requestPurchase({productId: product.id, appAccountToken: 'uuid', obfuscatedAccountId: ALICE})
    await vi.advanceTimersByTimeAsync(3_600_000)
    const most = send.mock.calls.length
    expect(most).toBeGreaterThan(20)
    await vi.advanceTimersByTimeAsync(3_600_000)
    expect(send).toHaveBeenCalledTimes(most)
    // By now the person has to ask why.
    await expect(buy()).rejects.toThrow('refused')
    send.mockResolvedValue({success: true})
    restart()
    await vi.advanceTimersByTimeAsync(1)
    expect(uncredited()).toEqual([])
  })

  it('that the store has paid for is no failure, though its request has failed', async () => {
    const {requestPurchase} = store
    const request = vi.spyOn(store, 'requestPurchase').mockImplementation(async wish => {
      await requestPurchase(wish)
      // The service has not seen it yet, and will have when it is asked again.
      await new Promise(hear => eventBus.once(EVENTS.PURCHASE_UPDATED, hear))
      throw new Error('the store has disconnected')
    })
    await control.answer({path: CONFIRM, status: 404, times: 1})
    expect(await buy()).toBe('credited')
    pretendPaymentAnswer('fail')
    await expect(buy()).rejects.toThrow('declined')
    expect(request).toHaveBeenCalledTimes(2)
  })

  it('that was paid as the connection fell is not paid for again by the next press', async () => {
    const {onPurchase, requestPurchase} = store
    const hear = vi.fn()
    vi.spyOn(store, 'onPurchase').mockImplementation(listener => onPurchase(hear.mockImplementation(listener)))
    restart()
    const request = vi.spyOn(store, 'requestPurchase').mockImplementationOnce(async wish => {
      hear.mockImplementationOnce(() => {})
      await requestPurchase(wish)
      // The phone's part of the store has not heard of it either.
      vi.spyOn(store, 'unfinishedPurchases').mockResolvedValueOnce([])
      throw new Error('the network went')
    })
    await expect(buy()).rejects.toThrow('the network went')
    expect(await buy()).toBe('credited')
    expect(request).toHaveBeenCalledOnce()
    expect(await balance()).toBe(7)
  })

  it('that was credited stays so, though the store cannot finish it and the service refuses it the second time', async () => {
    const {onPurchase, requestPurchase} = store
    const finish = vi.fn().mockRejectedValue(new Error('the store has disconnected'))
    vi.spyOn(store, 'onPurchase').mockImplementation(listener =>
      onPurchase(purchase => listener({...purchase, finish})),
    )
    restart()
    vi.spyOn(store, 'requestPurchase').mockImplementationOnce(async wish => {
      await requestPurchase(wish)
      await expect.poll(() => finish).toHaveBeenCalled()
      await control.answer({path: CONFIRM, status: 404, times: 1})
      throw new Error('the store has disconnected')
    })
    expect(await buy()).toBe('credited')
    await allFinished()
  })

  it('is possible though the store could not be reached at the start', async () => {
    vi.spyOn(store, 'connect').mockRejectedValueOnce(new Error('no store'))
    restart()
    expect(await buy()).toBe('credited')
  })

  it('is not asked of the store without pay information, and can be cancelled', async () => {
    const request = vi.spyOn(store, 'requestPurchase')
    await control.answer({path: '/v2/gas_account/pay_info', body: {account: {uuid: ''}}, times: 1})
    await expect(buy()).rejects.toThrow('page.gasAccount.payInfoFailed')
    expect(request).not.toHaveBeenCalled()
    pretendPaymentAnswer('cancel')
    await expect(buy()).rejects.toThrow(PurchaseCancelled)
    expect(await balance()).toBe(0)
  })
})
