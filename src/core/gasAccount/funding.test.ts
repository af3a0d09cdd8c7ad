import {createPublicClient, erc20Abi, http, numberToHex, parseEther, parseUnits} from 'viem'
import {afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi} from 'vitest'
import type {KeyringAccount} from '@/core/accounts/Account'
import {gasAccountService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {alice, bob, openWallet} from '@/core/provider/testRequests'
import {sendTransaction} from '@/core/signing/send/sendTransaction'
import {pretendOs} from '@/platform/os'
import {PurchaseCancelled, pretendPaymentAnswer, store} from '@/platform/purchases'
import {CONTRACTS} from '../../../local-network/chain/operator'
import {LocalNetworkControl} from '../../../local-network/control/LocalNetworkControl'
import {transferDollars} from '../../../local-network/dapps/pages/buttons/calls'
import type {LocalNetwork} from '../../../local-network/startLocalNetwork'
import {startNetworkForApp} from '../../../local-network/testing/startNetworkForApp'
import {recoverBegunDeposit, reportDeposits} from './deposit/reportDeposits'
import {afterTopUpGasAccount, buildTopUpGasAccount, type TopUp} from './deposit/topUpGasAccount'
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

describe('a deposit by token', () => {
  const topUp: TopUp = {
    accountId: alice.address,
    account: alice,
    chainServerId: 'eth',
    tokenId: CONTRACTS.dollar,
    amount: 10,
    rawAmount: parseUnits('10', 6),
  }
  const send = async (tx: Parameters<typeof sendTransaction>[0]['tx']) =>
    (await sendTransaction({tx, chainServerId: 'eth', account: alice, ignoreGasCheck: true, waitCompleted: false}))
      .txHash

  it('is reported with its own nonce, by its own gas account, until the service has it, and can go back', async () => {
    await logIn(alice)
    const hash = await send(await buildTopUpGasAccount(topUp))
    await send({chainId: 1, from: alice.address, to: bob.address, value: numberToHex(1)})
    afterTopUpGasAccount(topUp, hash)

    await control.answer({path: '/v1/gas_account/recharge', status: 500, times: 1})
    expect(await reportDeposits()).toBe(false)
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

  it('is found after a restart if the app ended before its outcome, unless it was never sent', async () => {
    await logIn(alice)
    await send(await buildTopUpGasAccount(topUp))
    recoverBegunDeposit()
    expect(await reportDeposits()).toBe(true)
    await expect.poll(balance).toBe(10)

    // Neither the earlier deposit nor another payment in the same token is this one.
    const unsent = await buildTopUpGasAccount(topUp)
    await send({...unsent, data: transferDollars(ALICE, 1n).data})
    recoverBegunDeposit()
    expect(await reportDeposits()).toBe(false)
  })

  it('fails without a deposit address, a hash or a login', async () => {
    await logIn(alice)
    await expect(buildTopUpGasAccount({...topUp, chainServerId: 'xdai'})).rejects.toThrow('chainNotSupported')
    expect(() => afterTopUpGasAccount(topUp, undefined)).toThrow('depositFailed')
    expect(gasAccountService.getUnreportedDeposits(ALICE)).toEqual([])
    setGasAccount()
    await expect(buildTopUpGasAccount(topUp)).rejects.toThrow('please login first')
  })
})

describe('a purchase', () => {
  let stop = () => {}
  function restart() {
    stop()
    stop = listenToPurchases(() => {})
  }
  const buy = () => buyGasCredit('gas_account_10', ALICE)
  const allFinished = () => expect.poll(store.unfinishedPurchases).toEqual([])

  beforeEach(() => {
    pretendPaymentAnswer('buy')
    restart()
  })
  afterEach(allFinished)

  it.each(['android', 'ios'] as const)('on %s stays unfinished until the service confirms it, once', async os => {
    pretendOs(os)
    const confirm = openapi.confirmIapOrder
    const answerLost: typeof confirm = order => confirm(order).then(() => Promise.reject(new Error('lost')))
    vi.spyOn(openapi, 'confirmIapOrder').mockImplementationOnce(answerLost)
    await expect(buy()).rejects.toThrow('lost')
    expect(await store.unfinishedPurchases()).toHaveLength(1)
    restart()
    await allFinished()
    expect(await balance()).toBe(7)
  })

  it('does not take the outcome of an older one for its own', async () => {
    const confirm = vi.spyOn(openapi, 'confirmIapOrder').mockRejectedValueOnce(new Error('offline'))
    await expect(buy()).rejects.toThrow('offline')
    // The older purchase is credited while the new one is being confirmed.
    confirm.mockImplementationOnce(async () => {
      restart()
      await expect.poll(balance).toBeGreaterThan(0)
      throw new Error('its own failure')
    })
    const [older] = await store.unfinishedPurchases()
    vi.spyOn(store, 'unfinishedPurchases').mockResolvedValueOnce(older ? [older] : [])
    await expect(buy()).rejects.toThrow('its own failure')
    restart()
    await expect.poll(balance).toBe(14)
  })

  it('is not asked of the store without pay information, and can be cancelled', async () => {
    const request = vi.spyOn(store, 'requestPurchase')
    await control.answer({path: '/v2/gas_account/pay_info', body: {account: {uuid: ''}}, times: 1})
    await expect(buy()).rejects.toThrow('get pay info failed')
    expect(request).not.toHaveBeenCalled()
    pretendPaymentAnswer('cancel')
    await expect(buy()).rejects.toThrow(PurchaseCancelled)
    expect(await balance()).toBe(0)
  })
})
