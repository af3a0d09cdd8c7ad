/*
 * Takes a page's payment from its request through the approval to a local network, and checks what
 * the page, the person, the history and the watcher then know. A test asks, waits for the
 * approval, reviews it, resolves it and only then awaits the answer. The network is started once
 * for all tests, and the spy on submitTxV2 passes pushes on to it unless a test puts another
 * answer in its place. Most failures are staged at one of two points: the answer of the remote
 * API, or what the node says when it is asked about the transaction afterwards.
 */
import {numberToHex} from 'viem/utils'
import {afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {
  customRPCService,
  customTestnetService,
  dappService,
  gasAccountService,
  keyringService,
  notificationService,
  transactionHistoryService,
  transactionWatcherService,
} from '@/core/container'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import {getChainList, updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {emitSignComponentAmounted} from '@/core/keyring/apis/signEvent'
import {LocalNetworkControl} from '../../../../local-network/control/LocalNetworkControl'
import type {LocalNetwork} from '../../../../local-network/startLocalNetwork'
import {startNetworkForApp} from '../../../../local-network/testing/startNetworkForApp'
import {requestETHRpc} from '../inApp/requestETHRpc'
import {alice, approvalOf, approve, ask, bob, connectSite, openWallet, payment, review, SITE} from '../testRequests'
import {getRecommendNonce} from '../transaction/recommendNonce'
import type {SignTxApprovalResult} from '../transaction/SignTxApprovalResult'
import {nonceForRetry} from '../transaction/txRetry'

// The pauses between two looks for a transaction.
vi.mock('@/core/foundation/sleep', () => ({sleep: async () => {}}))

let network: LocalNetwork
let control: LocalNetworkControl

beforeAll(async () => {
  network = await startNetworkForApp()
  control = new LocalNetworkControl(network.apiUrl)
  await openWallet()
  // Payments are made on chain 1 and, in the test of an added network, on chain 56. The amount is
  // ten coins of 18 decimals on either.
  for (const chainId of [1, 56])
    await control.fund({address: '0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266', amount: 10n ** 19n, chainId})
})
afterAll(() => network.stop())

/**
 * Taken before the spy is in place. A mocked push can so still reach the real method without
 * passing through the spy again, which would count a second call.
 */
const send = openapi.submitTxV2
const submit = vi.spyOn(openapi, 'submitTxV2')
// The history is emptied so that records() shows what the running test has paid. mockClear forgets
// the calls but keeps a lasting implementation, so a test that sets one has to put send back
// itself.
beforeEach(() => {
  connectSite()
  submit.mockClear()
  transactionHistoryService.removeList(alice.address)
})
afterEach(async () => {
  await control.answerAsUsual()
  await notificationService.clear()
  notificationService.clearLastRejectDapp()
})

/** A site asks for the payment, and the person approves it. */
async function pay(choice?: Partial<SignTxApprovalResult>) {
  // Not awaited here, because the request settles only after the approval below. The handler added
  // next hangs on a branch of the promise, so the one that is returned still rejects for the
  // caller.
  const paying = ask('eth_sendTransaction', [payment])
  // Some of them fail before the test looks.
  paying.catch(() => {})
  notificationService.resolveApproval(await review(await approvalOf('SignTx'), choice))
  return paying
}

/**
 * Asks the node directly, past the history of the wallet. The result is null for a transaction
 * that the node does not know.
 */
const chainCall = (method: string, params: unknown[], serverId = 'eth') =>
  requestETHRpc<Record<string, unknown> | null>({method, params}, serverId)

/**
 * A receipt that is still null fails the match, and waitFor looks again for up to a minute. A
 * transaction that was mined but reverted has status 0x0 and does not pass.
 */
const untilMined = (hash: unknown) =>
  vi.waitFor(
    async () => expect(await chainCall('eth_getTransactionReceipt', [hash])).toMatchObject({status: '0x1'}),
    60_000,
  )

/**
 * The groups are flattened, so a payment and the one that replaces it under the same nonce count
 * as two records.
 */
const records = () => transactionHistoryService.getTransactionGroups({address: alice.address}).flatMap(({txs}) => txs)

/**
 * Has no number of times, so each lookup by hash on chain 1 fails until answerAsUsual is called.
 * Pushing and asking for the nonce still work.
 */
const silenceChain = () => control.answer({path: '/rpc/1', rpcMethod: 'eth_getTransactionByHash', status: 500})

/** The remote API sends the next payment, but says that it did not, and the nodes need a moment to find it. */
async function takeButRefuse(reason: string) {
  // The real push comes first, so the transaction is out by the time the wallet reads the refusal.
  submit.mockImplementationOnce(async request => {
    await send(request)
    throw new Error(reason)
  })
  // Two lookups find nothing, and the third gets the true answer. A wallet that gave up after the
  // first would call the payment unsent.
  await control.answer({path: '/rpc/1', rpcMethod: 'eth_getTransactionByHash', body: {result: null}, times: 2})
}

describe('an approved transaction', () => {
  // An undefined gasPrice takes the legacy fee out of the reviewed transaction. In the last case
  // the tip equals the cap of 5 gwei, so the price is 5 gwei whatever the base fee is, and a
  // legacy transaction with that gas price pays the same.
  it.each([
    {kind: 'legacy', fees: {}, type: '0x0'},
    {
      kind: 'EIP-1559',
      fees: {gasPrice: undefined, maxFeePerGas: '0x12a05f200', maxPriorityFeePerGas: '0x1'},
      type: '0x2',
    },
    {
      kind: 'EIP-1559 with all of the fee for the miner',
      fees: {gasPrice: undefined, maxFeePerGas: '0x12a05f200', maxPriorityFeePerGas: '0x12a05f200'},
      type: '0x0',
    },
  ])('is mined, recorded and watched: $kind', async ({fees, type}) => {
    const hash = await pay(fees)
    expect(await chainCall('eth_getTransactionByHash', [hash])).toMatchObject({hash, type, value: '0x64'})
    const [record] = records()
    expect(record).toMatchObject({hash, chainId: 1, isPending: true, keyringType: alice.type, site: {origin: SITE}})
    // The signature has to be in the record: signedAgain rebuilds the raw bytes from r, s and v,
    // and addToHistory keeps a route only when r is there.
    expect(record?.rawTx).toMatchObject({...payment, r: expect.stringMatching(/^0x/)})
    // The record names one kind of fee, that of the signed transaction. The case with equal cap
    // and tip was approved without a gasPrice and still ends up with one.
    expect(Boolean(record?.rawTx.gasPrice)).toBe(type === '0x0')
    expect(Object.values(transactionWatcherService.store.pendingTx)).toContainEqual(expect.objectContaining({hash}))
    // 'ferno' is sent when nothing was chosen. The choice of pushType 'mev' further down turns it
    // into 'user'.
    expect(submit.mock.lastCall?.[0]).toMatchObject({context: {origin: SITE}, mev_share_model: 'ferno'})
  })

  it('stays on the chain that it was approved for', async () => {
    const paying = ask('eth_sendTransaction', [payment])
    const task = await approvalOf('SignTx')
    // The site moves to chain 56 while the sheet for chain 1 is still open. The payment must not
    // follow it, so the hash is looked up on both chains.
    await ask('wallet_switchEthereumChain', [{chainId: '0x38'}])
    notificationService.resolveApproval(await review(task))
    const hash = await paying
    expect(await chainCall('eth_getTransactionByHash', [hash])).toMatchObject({hash})
    expect(await chainCall('eth_getTransactionByHash', [hash], 'bsc')).toBeNull()
    expect(records()).toMatchObject([{chainId: 1}])
  })

  it('keeps its nonce while the screen that signs it opens, and frees it when that is refused', async () => {
    // The expectation is attached before anything is refused, so the rejection has a handler when
    // it comes. Code 4001 tells a page that the user refused.
    const paying = expect(ask('eth_sendTransaction', [payment])).rejects.toMatchObject({code: 4001})
    // Naming a uiRequestComponent opens a second approval after the review, in which the signing
    // happens.
    const choice = {uiRequestComponent: 'LedgerHardwareWaiting', $account: alice}
    const approved = await review(await approvalOf('SignTx'), choice)
    notificationService.resolveApproval(approved)
    await approvalOf('LedgerHardwareWaiting')
    const nextNonce = () => getRecommendNonce({from: alice.address, chainId: 1})
    // Nothing is signed yet, but the approved nonce is already taken: if it is 5, the next payment
    // is offered 6. After the refusal 5 is offered again, since a gap would hold up later
    // payments.
    expect(Number(await nextNonce())).toBe(Number(approved.nonce) + 1)
    await notificationService.rejectApproval()
    await paying
    expect(await nextNonce()).toBe(approved.nonce)
  })

  it('stays here when a device signs it after the person has refused', async () => {
    // The resolver is taken out of the promise, so the test decides when the device answers.
    let confirm = () => {}
    const device = new Promise<void>(resolve => {
      confirm = resolve
    })
    // Bound before the spy replaces the method, so the delayed signature is a real one and would
    // be good enough to push.
    const sign = keyringService.signTransaction.bind(keyringService)
    const signing = vi.spyOn(keyringService, 'signTransaction').mockImplementationOnce(async (...request) => {
      await device
      return sign(...request)
    })
    const paying = expect(ask('eth_sendTransaction', [payment])).rejects.toMatchObject({code: 4001})
    const choice = {uiRequestComponent: 'LedgerHardwareWaiting', $account: alice}
    notificationService.resolveApproval(await review(await approvalOf('SignTx'), choice))
    await approvalOf('LedgerHardwareWaiting')
    // Signing begins only when the screen reports that it is there. Without this event the wait
    // for the signing call below would run out.
    emitSignComponentAmounted()
    await vi.waitFor(() => expect(signing).toHaveBeenCalled())
    await notificationService.rejectApproval()
    await paying
    // The device signs only now, after the page has had its refusal.
    confirm()
    await signing.mock.results[0]?.value
    // A timer runs after the promise callbacks that are already queued. Without this pause the
    // check could pass merely because the code behind the signature had not run yet.
    await new Promise(resolve => setTimeout(resolve))
    expect(submit).not.toHaveBeenCalled()
  })

  it('is not signed when its site was disconnected, or nobody reviewed it', async () => {
    // The site is disconnected between the review and the approval, so the permission has to be
    // checked again afterwards. Code 4100 means unauthorized, unlike the 4001 of a refusal.
    const paying = expect(ask('eth_sendTransaction', [payment])).rejects.toMatchObject({code: 4100})
    const result = await review(await approvalOf('SignTx'))
    dappService.disconnect(SITE)
    notificationService.resolveApproval(result)
    await paying
    connectSite()
    // The site is connected again, so this failure comes from the id alone: no review was stored
    // under it.
    await expect(pay({signingTxId: 'signing-none'})).rejects.toThrow('approvingTx not found: signing-none')
    expect(submit).not.toHaveBeenCalled()
  })
})

it('shares its nonce with no other payment while it is on its way, and gives it back when it fails', async () => {
  const nextNonce = async () => Number(await getRecommendNonce({from: alice.address, chainId: 1}))
  const free = await nextNonce()
  let fail = (_error: Error) => {}
  // The push stays open until fail is called, which gives the test time to look at the nonce while
  // the payment is on its way.
  submit.mockReturnValueOnce(
    new Promise((_, reject) => {
      fail = reject
    }),
  )
  const paying = expect(pay()).rejects.toThrow('too poor')
  await vi.waitFor(() => expect(submit).toHaveBeenCalled())
  // The window closes once the person has approved.
  await notificationService.clear()
  // The payment has left the approvals by now, so refusing all of them must neither end it nor
  // free its nonce. Otherwise a second payment could take the same nonce and replace the first.
  notificationService.rejectAllApprovals()
  expect(await nextNonce()).toBe(free + 1)
  fail(new Error('too poor'))
  await paying
  // The refused payment never used its nonce, so the same number is free again.
  expect(await nextNonce()).toBe(free)
})

it('holds back no sheet of the next request while it is on its way behind a lock', async () => {
  let answer = () => {}
  const held = new Promise<void>(resolve => {
    answer = resolve
  })
  // Holds the push back until answer is called, then sends it for real, so the first payment can
  // still succeed at the end.
  submit.mockImplementationOnce(request => held.then(() => send(request)))
  const paying = ask('eth_sendTransaction', [payment])
  const choice = {uiRequestComponent: 'PrivatekeyWaiting', $account: alice}
  notificationService.resolveApproval(await review(await approvalOf('SignTx'), choice))
  await approvalOf('PrivatekeyWaiting')
  emitSignComponentAmounted()
  await vi.waitFor(() => expect(submit).toHaveBeenCalled())
  // The lock closes every sheet.
  await notificationService.clear()

  // A second request arrives while the first is unanswered. Its sheet and a window have to open at
  // once, although the approval screen of the first was closed from outside.
  const signing = ask('personal_sign', ['hello', alice.address])
  await approvalOf('SignText')
  expect(notificationService.notifyWindowId).toBeTruthy()
  // The push is let go only after the new sheet has opened, which shows that the sheet did not
  // wait for it. The first page still gets its hash.
  answer()
  expect(await paying).toMatch(/^0x/)
  await approve('SignText')
  await signing
})

it('reaches a network that the person added through its own node', async () => {
  const mainnetList = getChainList('mainnet')
  // Chain 56 is taken off the list of known chains first, so that it can be added as the person's
  // own. The full list is put back at the end, because later tests share the store.
  updateChainStore({mainnetList: mainnetList.filter(chain => chain.id !== 56)})
  const rpcUrl = network.rpcUrls[56] ?? ''
  await customTestnetService.add({id: 56, name: 'Homemade', nativeTokenSymbol: 'HOME', rpcUrl})
  dappService.patchDapps({[SITE]: {chainId: 'CUSTOM_56'}})
  const hash = await pay()
  // The node answers with the hash before it has mined the block.
  await vi.waitFor(async () =>
    expect(await customTestnetService.getTx({hash: String(hash), chainId: 56})).toMatchObject({status: 1}),
  )
  expect(records()).toMatchObject([{hash, chainId: 56}])
  // The payment went through the node that was added, and the remote API was not asked to send it.
  expect(submit).not.toHaveBeenCalled()
  updateChainStore({mainnetList, testnetList: []})
})

it('takes nothing from a page but the transaction', async () => {
  // The first three are fields that the wallet uses for itself, and the rest are odd forms of real
  // transaction fields.
  const flags = {isCancel: true, signingTxId: 'signing-1', pushType: 'mev', gas: '0', nonce: null, input: 'ab'}
  const paying = expect(ask('eth_sendTransaction', [{...payment, ...flags}])).rejects.toMatchObject({code: 4001})
  const {data} = await approvalOf('SignTx')
  // The wallet's own fields are gone, the null nonce is dropped, gas '0' has become '0x0', input
  // 'ab' has become data '0xab', and the chain of the site was added.
  expect(data.params?.data).toEqual([{...payment, chainId: 1, gas: '0x0', data: '0xab'}])
  await notificationService.rejectApproval()
  await paying
})

describe('the way out', () => {
  beforeEach(() => setPushToRPC(true))
  afterEach(() => setPushToRPC(false))

  // Decides whether a payment on eth tries the public endpoint before the remote API. The other
  // entries are kept, and nothing changes if eth has none.
  function setPushToRPC(txPushToRPC: boolean) {
    const {eth} = customRPCService.store.defaultRPC
    if (eth) customRPCService.store.defaultRPC = {...customRPCService.store.defaultRPC, eth: {...eth, txPushToRPC}}
  }

  it('is the public endpoint, and the remote API learns of it', async () => {
    const hash = await pay()
    // The remote API still gets its call after the endpoint has taken the transaction, and is told
    // the hash and the endpoint used.
    const result = {success: true, has_pushed: true, return_tx_id: hash, url: network.rpcUrls[1]}
    expect(submit.mock.lastCall?.[0].frontend_push_result).toMatchObject(result)
  })

  it('is the remote API when the endpoint fails', async () => {
    await control.answer({path: '/rpc/1', rpcMethod: 'eth_sendRawTransaction', status: 500, times: 1})
    const hash = await pay()
    // has_pushed says that the endpoint was tried, success that it took the transaction. Here they
    // differ, and the remote API does the sending.
    const result = {success: false, has_pushed: true, url: network.rpcUrls[1], error_msg: expect.any(String)}
    expect(submit.mock.lastCall?.[0].frontend_push_result).toEqual(result)
    expect(records()).toMatchObject([{hash}])
  })

  it('stays unknown when one endpoint gave no answer, whatever the others and the remote API refuse', async () => {
    const push = vi.spyOn(customRPCService, 'defaultRPCRequest')
    // Registered at once, so the real method comes back even if an expectation below fails.
    onTestFinished(() => push.mockRestore())
    const {defaultRPC} = customRPCService.store
    customRPCService.store.defaultRPC = {eth: {chainId: 'eth', rpcUrl: ['refuses', 'silent'], txPushToRPC: true}}
    // One endpoint refuses outright and the other times out. A timeout does not tell whether the
    // transaction was taken, so it outweighs the clear refusals of the first endpoint and of the
    // remote API, and the payment stays pending.
    push.mockImplementation(async url => {
      throw url === 'silent' ? new HttpError('timeout', 'too late') : new Error('underpriced')
    })
    submit.mockRejectedValueOnce(new Error('too poor'))
    const hash = await pay()
    customRPCService.store.defaultRPC = defaultRPC
    expect(records()).toMatchObject([{hash, isPending: true}])
  })

  // After each of these messages the transaction may already be out, whether the error comes with
  // status 200 or 400. The refusal of the remote API that follows therefore proves nothing, and
  // the chain has to be asked.
  it.each([
    {message: 'request timed out'},
    {message: 'read ECONNRESET'},
    {message: 'already known'},
    {message: 'already known', status: 400},
  ])(
    'may be an endpoint that said "$message" with status $status, although the remote API then refuses',
    async ({message, status = 200}) => {
      const error = {code: -32000, message}
      await control.answer({path: '/rpc/1', rpcMethod: 'eth_sendRawTransaction', status, body: {error}, times: 1})
      await takeButRefuse('too many requests')
      const hash = await pay()
      expect(records()).toMatchObject([{hash}])
    },
  )

  // Pushing to the endpoint is switched on in this block, and these three choices pass it by all
  // the same.
  it.each([
    {choice: {pushType: 'mev' as const}, request: {mev_share_model: 'user'}},
    {choice: {isGasLess: true}, request: {backend_push_require: {gas_type: 'gasless'}}},
    {
      choice: {isGasAccount: true, sig: 'login'},
      request: {backend_push_require: {gas_type: 'gas_account'}, sig: 'login'},
    },
  ])('is the remote API alone for $choice', async ({choice, request}) => {
    // The local network sponsors neither this payment nor this login.
    submit.mockResolvedValueOnce({tx_id: '0x1'})
    await pay(choice)
    expect(submit).toHaveBeenCalledOnce()
    expect(submit.mock.lastCall?.[0]).toMatchObject(request)
    // The absence of this field shows that no endpoint was tried before.
    expect(submit.mock.lastCall?.[0]).not.toHaveProperty('frontend_push_result')
  })
})

it('is followed under the hash of what was signed, whatever the server names', async () => {
  // '0x1' is no transaction hash. The wallet has computed its own from the signed bytes, and the
  // page and the history both get that one.
  submit.mockResolvedValueOnce({tx_id: '0x1'})
  const hash = await pay()
  expect(hash).toMatch(/^0x[0-9a-f]{64}$/)
  expect(records()).toMatchObject([{hash}])
})

it('logs the gas account in when the push did, and leaves the login of another address', async () => {
  const told = vi.fn()
  // The listener goes after its first event, so the renewal further down is checked by the stored
  // login and not by a second event.
  eventBus.once(EVENTS.AUTO_LOGIN_GAS_ACCOUNT, told)
  submit.mockResolvedValueOnce({tx_id: '0x1', access_token: 'token'})
  await pay()
  expect(gasAccountService.getGasAccountSig()).toEqual({sig: 'token', accountId: alice.address})
  expect(told).toHaveBeenCalledOnce()

  submit.mockResolvedValueOnce({tx_id: '0x1', access_token: 'renewed'})
  await pay()
  expect(gasAccountService.getGasAccountSig().sig).toBe('renewed')

  // The login now belongs to bob while alice pays. The token in the answer is hers, and must not
  // replace his.
  gasAccountService.setGasAccountSig("bob's", bob)
  submit.mockResolvedValueOnce({tx_id: '0x1', access_token: 'token'})
  await pay()
  expect(gasAccountService.getGasAccountSig()).toEqual({sig: "bob's", accountId: bob.address})
  // Logs out again, because the service is shared with the tests that follow.
  gasAccountService.setGasAccountSig()
})

describe('a push that fails', () => {
  it('was in the history until then, in case the app ends before the answer', async () => {
    let meanwhile: unknown
    submit.mockImplementationOnce(async () => {
      // Read from inside the push, this shows that recordBegun ran before it. Once the failure is
      // certain, the record is gone again.
      meanwhile = records()
      throw new Error('too poor')
    })
    await expect(pay()).rejects.toThrow('too poor')
    expect(meanwhile).toMatchObject([{isPending: true, hash: expect.stringMatching(/^0x/)}])
    expect(records()).toEqual([])
  })

  // A refusal may come as an error_code in a body without an error status, or as an HTTP error.
  // The anchored pattern demands that the page reads the server's words with nothing added.
  it.each([
    {answer: 'a refusal', body: {error_code: 400, error_msg: 'too poor'}, message: 'too poor'},
    {
      answer: 'a refusal with a status',
      status: 400,
      body: {error: 'transaction underpriced'},
      message: /^transaction underpriced$/,
    },
  ])('is told to the page and leaves no record: $answer', async ({status, body, message}) => {
    await control.answer({path: '/v2/wallet/submit_tx', status, body, times: 1})
    await expect(pay()).rejects.toThrow(message)
    expect(records()).toEqual([])
  })

  it('has failed when the server refused it, even though the chain cannot be asked', async () => {
    await silenceChain()
    // A 403 is a clear answer, so the silent chain leaves no doubt. With a lost answer instead,
    // the same silence keeps the payment pending, as a later test shows.
    await control.answer({path: '/v2/wallet/submit_tx', status: 403, times: 1})
    await expect(pay()).rejects.toThrow('status 403')
    expect(records()).toEqual([])
  })

  it('is refused for a gas price beyond all reason', async () => {
    // That is 20,001 gwei. The check comes before the push, so nothing has to be taken back.
    await expect(pay({gasPrice: numberToHex(20_001n * 10n ** 9n)})).rejects.toThrow('GasPrice too high')
    expect(submit).not.toHaveBeenCalled()
  })

  /** The transaction goes out, but the wallet never hears of it. */
  const loseAnswer = () =>
    submit.mockImplementationOnce(async request => {
      await send(request)
      throw new HttpError('network', 'The connection broke')
    })

  it('only seemed to fail when the chain knows the transaction', async () => {
    loseAnswer()
    const hash = await pay()
    expect(await chainCall('eth_getTransactionByHash', [hash])).toMatchObject({hash})
    expect(records()).toMatchObject([{hash}])
  })

  // In none of these cases does the push reach the network, so the node cannot find the
  // transaction. A case with look also replaces what the node says to a lookup. The wallet cannot
  // be sure of a failure in any of them, and calling the payment unsent would invite a second one.
  it.each([
    {what: 'the connection broke', push: new HttpError('network', 'broken')},
    {what: 'the server was silent', push: new HttpError('timeout', 'too late')},
    {what: 'the answer says nothing', push: {}},
    {what: 'the nonce is said to be too low, but is not used', push: new Error('nonce too low')},
    {what: 'the node neither gives nor denies it', push: new HttpError('network', 'broken'), look: {}},
    {what: 'the node is too busy', push: new HttpError('status', 'busy', {status: 429}), look: {error: {code: 429}}},
  ])('stays pending when $what, and the page hears its hash', async ({push, look}) => {
    submit.mockImplementationOnce(async () => {
      if (push instanceof Error) throw push
      return JSON.parse('{}')
    })
    if (look) await control.answer({path: '/rpc/1', rpcMethod: 'eth_getTransactionByHash', body: look})
    const hash = await pay()
    // The route stays in the record together with the signature, which is what another push of the
    // same bytes needs.
    expect(records()).toMatchObject([{hash, isPending: true, route: {account: alice}}])
  })

  it.each(['already known', 'Transaction with the same hash was already imported.', 'tx already in mempool'])(
    'was sent before when whoever refuses it knows it already: "%s"',
    async refusal => {
      submit.mockRejectedValueOnce(new Error(refusal))
      // With 'mev' the record is pending like the others but keeps no route, although the
      // transaction is signed.
      const hash = await pay({pushType: 'mev'})
      expect(records()).toMatchObject([{hash, isPending: true, route: undefined}])
    },
  )

  it('only seemed to fail when nodes that are slow to find it are also down for a moment', async () => {
    loseAnswer()
    const look = {path: '/rpc/1', rpcMethod: 'eth_getTransactionByHash'}
    // Three lookups find nothing and one fails with status 500 before the node answers truthfully.
    // Neither kind of failure may end the search early.
    await control.answer({...look, body: {result: null}, times: 3})
    await control.answer({...look, status: 500, times: 1})
    await expectSuccess()
  })

  it('is not called unsent when the person has sped it up meanwhile: to pay again would pay twice', async () => {
    const nonce = await getRecommendNonce({from: alice.address, chainId: 1})
    let speedUp: unknown
    // The speed-up is paid from inside the first push. This one-time answer is used up by then, so
    // the inner push goes to the network, is mined at 10 gwei and takes the nonce.
    submit.mockImplementationOnce(async () => {
      speedUp = await pay({nonce, gasPrice: numberToHex(10n ** 10n)})
      await untilMined(speedUp)
      throw new Error('nonce too low')
    })
    const hash = await pay()
    // The first payment can no longer be mined, yet its page gets a hash and no error. Both
    // records remain, under the same nonce.
    expect(records()).toMatchObject([{hash}, {nonce: Number(nonce), hash: speedUp}])
  })

  it('leaves only the payment that it was to speed up', async () => {
    const nonce = await getRecommendNonce({from: alice.address, chainId: 1})
    const hash = await pay({nonce})
    // Both payments have the same nonce, so the failed one has to be removed by more than its
    // nonce, or the first would vanish with it.
    submit.mockRejectedValueOnce(new Error('too poor'))
    await expect(pay({nonce, gasPrice: numberToHex(10n ** 10n)})).rejects.toThrow('too poor')
    expect(records()).toMatchObject([{hash}])
  })

  /** The person approves the payment and waits on the screen of the keyring, which hears of each try. */
  async function payOnScreen() {
    const outcomes = vi.fn()
    eventBus.on(EVENTS.SIGN_FINISHED, outcomes)
    onTestFinished(() => void eventBus.off(EVENTS.SIGN_FINISHED, outcomes))
    // Turns a rejection into a plain value. A test can so await the answer late, after it has
    // looked at the screen.
    const answer = ask('eth_sendTransaction', [payment]).catch(error => error)
    const choice = {uiRequestComponent: 'PrivatekeyWaiting', $account: alice}
    const reviewed = await review(await approvalOf('SignTx'), choice)
    notificationService.resolveApproval(reviewed)
    const {data} = await approvalOf('PrivatekeyWaiting')

    const nextOutcome = async () => {
      // Forgets the outcomes of earlier tries. Otherwise the wait would end at once with an old
      // result.
      outcomes.mockClear()
      emitSignComponentAmounted()
      await vi.waitFor(() => expect(outcomes).toHaveBeenCalled(), 5000)
      return outcomes.mock.lastCall?.[0]
    }
    const retryWithNextNonce = async () => {
      // Works out a nonce for the retry from the one that was reviewed, hands it over through
      // signAgain, and then reports the screen as present, which starts the new try.
      const retryNonce = await nonceForRetry({from: alice.address, chainId: 1, nonce: reviewed.nonce})
      data.signAgain?.({retryUpdateType: 'nonce', retryNonce})
      return nextOutcome()
    }
    return {answer, outcome: await nextOutcome(), retryWithNextNonce}
  }

  /** The page hears the same of what may only be on its way, but not the person. */
  async function expectSuccess() {
    const {answer, outcome} = await payOnScreen()
    // The person is told of success only with the hash that is in the history. The page gets the
    // same hash after the screen is approved.
    expect(outcome).toEqual({success: true, data: records()[0]?.hash})
    await approve('PrivatekeyWaiting', outcome.data)
    expect(await answer).toBe(outcome.data)
  }

  it('goes out by itself when the chain cannot be asked: the person reads so, and no retry pushes it', async () => {
    loseAnswer()
    await silenceChain()
    const {answer, outcome, retryWithNextNonce} = await payOnScreen()
    // maybeSentHash comes without success: the wallet has signed and pushed the transaction but
    // cannot find out what became of it.
    const hash = outcome.maybeSentHash
    expect(outcome).toMatchObject({success: false, errorMsg: expect.stringContaining('goes out by itself')})
    expect(records()).toMatchObject([{hash, isPending: true}])
    expect(Object.values(transactionWatcherService.store.pendingTx)).toContainEqual(expect.objectContaining({hash}))

    await control.answerAsUsual()
    expect(await chainCall('eth_getTransactionByHash', [hash])).toMatchObject({hash})
    // The chain can be asked again, yet the retry reports the same outcome and submit keeps its
    // single call. A push with the next nonce would have been a second payment.
    expect(await retryWithNextNonce()).toEqual(outcome)
    expect(submit).toHaveBeenCalledOnce()
    await notificationService.rejectApproval('user cancel')
    // The person cancels, but the page gets the hash and not a 4001, because the transaction is
    // out.
    expect(await answer).toBe(hash)
  })

  it('is known to be out by its nonce while the nodes do not find it: a retry would pay again', async () => {
    submit.mockImplementationOnce(async request => {
      // Waiting for the block makes sure that the nonce is used on the chain before the wallet
      // reads 'nonce too low'.
      await untilMined((await send(request)).tx_id)
      throw new Error('nonce too low')
    })
    // Every lookup by hash finds nothing here, so the used nonce is the only sign that the payment
    // went out.
    await control.answer({path: '/rpc/1', rpcMethod: 'eth_getTransactionByHash', body: {result: null}})
    await expectSuccess()
  })

  it('pays once when the refused payment was mined, however long the nodes lag behind the remote API', async () => {
    submit.mockImplementationOnce(async request => {
      await untilMined((await send(request)).tx_id)
      throw new Error('nonce too low')
    })
    const nonce = await getRecommendNonce({from: alice.address, chainId: 1})
    const node = {path: '/rpc/1'}
    // The count stays at the nonce from before the payment, and the lookup by hash stays empty.
    // The node thus gives no sign at all of the mined transaction, and the wallet has to hold back
    // the retry without its help.
    await control.answer({...node, rpcMethod: 'eth_getTransactionCount', body: {result: nonce}})
    await control.answer({...node, rpcMethod: 'eth_getTransactionByHash', body: {result: null}})
    const {retryWithNextNonce} = await payOnScreen()
    expect(await retryWithNextNonce()).toMatchObject({success: false, maybeSentHash: expect.any(String)})
    expect(submit).toHaveBeenCalledOnce()
    await notificationService.rejectApproval()
  })

  // Some of these say that the nonce or the transaction is known, others that something broke on
  // the way. None proves that the payment was not taken, so the chain is asked more than once.
  it.each([
    'nonce too low',
    'OldNonce',
    'Known transaction',
    'request timed out',
    'context deadline exceeded',
    'connect ETIMEDOUT',
    'Internal error',
    'read: connection reset by peer',
  ])('was sent in spite of the answer "%s", although the nodes are slow to find it', async answer => {
    await takeButRefuse(answer)
    const hash = await pay()
    expect(records()).toMatchObject([{hash}])
  })
})

it.each([
  {kind: 'legacy', fees: {gasPrice: '0x64'}},
  {
    kind: 'EIP-1559, where nodes replace a payment only by one with a higher tip too',
    fees: {gasPrice: undefined, maxFeePerGas: '0xc8', maxPriorityFeePerGas: '0x64'},
  },
])('pays 30 % more for gas with each retry of that kind: $kind', async ({fees}) => {
  const outcomes = vi.fn()
  eventBus.on(EVENTS.SIGN_FINISHED, outcomes)
  // Refuses every try, not just the next one. mockClear would leave this in place, so send is put
  // back below.
  submit.mockRejectedValue(new Error('transaction underpriced'))
  const paying = expect(ask('eth_sendTransaction', [payment])).rejects.toMatchObject({code: 4001})
  const choice = {uiRequestComponent: 'PrivatekeyWaiting', $account: alice, ...fees}
  notificationService.resolveApproval(await review(await approvalOf('SignTx'), choice))
  const {data} = await approvalOf('PrivatekeyWaiting')
  emitSignComponentAmounted()
  for (const tries of [1, 2]) {
    await vi.waitFor(() => expect(outcomes).toHaveBeenCalledTimes(tries))
    // signAgain prepares the retry, and the event after it starts the signing. The loop waits for
    // the outcome of one try before it asks for the next.
    data.signAgain?.({retryUpdateType: 'gasPrice'})
    emitSignComponentAmounted()
  }
  await vi.waitFor(() => expect(outcomes).toHaveBeenCalledTimes(3))
  const paid = submit.mock.calls.map(([{context}]) => context.tx.gasPrice ?? context.tx.maxPriorityFeePerGas)
  // Each retry builds on the one before: 100, then 130, then 169. For EIP-1559 the tip is what is
  // compared here.
  expect(paid).toEqual(['0x64', '0x82', '0xa9'])
  submit.mockImplementation(send)
  await notificationService.rejectApproval()
  await paying
})
