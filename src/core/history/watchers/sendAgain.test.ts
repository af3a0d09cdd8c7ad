import {afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import type {ReviewedAction} from '@/core/history/sent/txRecords'
import type {SignTxApprovalResult} from '@/core/provider/transaction/SignTxApprovalResult'
import {LocalNetworkControl} from '../../../../local-network/control/LocalNetworkControl'
import {type LocalNetwork, startLocalNetwork} from '../../../../local-network/startLocalNetwork'

// The pauses between two looks for a transaction.
vi.mock('@/core/foundation/sleep', () => ({sleep: async () => {}}))

// The phone's files outlast the app.
const phone = vi.hoisted(() => ({files: undefined as Promise<unknown> | undefined}))
vi.mock('@/platform/files', importOriginal => {
  phone.files ??= importOriginal()
  return phone.files
})

const ALICE = '0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266'
const PLAY = 31337
const MINUTE = 60_000

let network: LocalNetwork
let control: LocalNetworkControl
let app: Awaited<ReturnType<typeof startApp>>

/** Whatever was in memory is gone, and the wallet is locked. */
async function startApp() {
  vi.resetModules()
  const [core, {openapi}, requests, {sendAgain}, {lateEndingsAtom}, {getDefaultStore}] = await Promise.all([
    import('@/core/container'),
    import('@/core/foundation/api/openapi'),
    import('@/core/provider/testRequests'),
    import('./sendAgain'),
    import('@/core/foundation/lateEndings'),
    import('jotai'),
  ])
  openapi.setHostSync(network.apiUrl)
  await core.customRPCService.syncDefaultRPC()
  return {...core, ...requests, openapi, sendAgain, told: () => getDefaultStore().get(lateEndingsAtom)}
}

beforeAll(async () => {
  network = await startLocalNetwork({port: 0})
  control = new LocalNetworkControl(network.apiUrl)
  for (const chainId of [1, PLAY]) await control.fund({address: ALICE, amount: 10n ** 19n, chainId})
  await control.setGasAccount(ALICE, 20)
  app = await startApp()
  await app.openWallet()
  app.connectSite()
  const rpcUrl = network.rpcUrls[PLAY] ?? ''
  await app.customTestnetService.add({id: PLAY, name: 'Play Network', nativeTokenSymbol: 'PLAY', rpcUrl})
})
afterAll(() => network.stop())
beforeEach(() => {
  vi.useRealTimers()
  app.transactionHistoryService.removeList(ALICE)
})
afterEach(() => control.answerAsUsual())

interface Kind {
  kind: string
  chainId?: number
  choice?: Partial<SignTxApprovalResult>
  action?: ReviewedAction
}

const SWAP = {actionData: {swap: {}}} as ReviewedAction
const WITH_TIP = {gasPrice: undefined, maxFeePerGas: '0x12a05f200', maxPriorityFeePerGas: '0x1'}
const ORDINARY: Kind = {kind: 'an ordinary payment'}
const KINDS: Kind[] = [
  ORDINARY,
  {kind: 'one whose gas the gas account pays', choice: {isGasAccount: true}},
  {kind: 'a guarded swap', choice: {pushType: 'mev', ...WITH_TIP}, action: SWAP},
  {kind: 'one on a custom network', chainId: PLAY},
]

/** The person confirms on a site. Gives what the site hears. */
async function confirm({chainId = 1, choice, action}: Kind = ORDINARY, beforePush: () => unknown = () => {}) {
  app.dappService.patchDapps({[app.SITE]: {chainId: chainId === PLAY ? `CUSTOM_${PLAY}` : 'ETH'}})
  const paying = app.ask('eth_sendTransaction', [app.payment])
  // Some of them fail before the test looks.
  paying.catch(() => {})
  const task = await app.approvalOf('SignTx')
  const result = await app.review(task, choice)
  app.transactionHistoryService.updateSigningTx(task.signingTxId ?? '', {explain: {}, action})
  await beforePush()
  app.notificationService.resolveApproval(result)
  return paying
}

const goOffline = () => control.answer({path: '*', drop: true})

/** Of what is sent, whichever way it goes. */
async function breakPushes(how: {losesAnswer: true} | {delay: number}) {
  await control.answer({path: '/v2/wallet/submit_tx', ...how})
  await control.answer({path: `/rpc/${PLAY}`, rpcMethod: 'eth_sendRawTransaction', ...how})
}

async function ask(chainId: number, method: string, ...params: unknown[]) {
  const body = JSON.stringify({jsonrpc: '2.0', id: 1, method, params})
  const reply = await fetch(network.rpcUrls[chainId] ?? '', {method: 'POST', body})
  const {result} = await reply.json()
  return result
}
const receivedByBob = () => ask(1, 'eth_getBalance', app.bob.address, 'latest')
const minedOn = async (chainId = 1) => Number(await ask(chainId, 'eth_getTransactionCount', ALICE, 'latest'))

/** Nobody presses anything: the wallet looks every few seconds. */
const untilMined = (count: number, chainId?: number) =>
  vi.waitFor(async () => {
    await app.sendAgain()
    expect(await minedOn(chainId)).toBe(count)
  }, 10_000)

describe.each(KINDS)('$kind', kind => {
  const {chainId} = kind

  it.each([
    {cut: 'before', begin: goOffline},
    {
      cut: 'during',
      async begin() {
        await goOffline()
        await breakPushes({losesAnswer: true})
      },
    },
  ])('is mined once after the connection was cut $cut the push, and so are two behind it', async ({begin}) => {
    const before = await minedOn(chainId)
    const hash = await confirm(kind, begin)
    expect(hash).toMatch(/^0x/)
    await control.answerAsUsual()
    await confirm({...ORDINARY, chainId})
    await confirm({...ORDINARY, chainId})
    await untilMined(before + 3, chainId)
    await app.sendAgain()
    expect(await ask(chainId ?? 1, 'eth_getTransactionReceipt', hash)).toMatchObject({status: '0x1'})
    expect(await minedOn(chainId)).toBe(before + 3)
  })

  it('is mined once by the next start when the app was ended during the push', async () => {
    const before = await minedOn(chainId)
    void confirm(kind, () => breakPushes({delay: 60 * MINUTE}))
    await vi.waitFor(() => expect(app.transactionHistoryService.getTransactionGroups()).toHaveLength(1))
    app = await startApp()
    await control.answerAsUsual()
    await untilMined(before + 1, chainId)
    await app.keyringService.submitPassword('password')
  })
})

/** The cancellation does not get through. */
async function cancelInLift() {
  const [sent] = app.transactionHistoryService.getTransactionGroups()
  const nonce = `0x${sent?.nonce.toString(16)}`
  await confirm({...ORDINARY, choice: {to: ALICE, value: '0x0', nonce, gasPrice: '0x2540be400'}}, goOffline)
  await control.answerAsUsual()
}

it.each([
  {what: 'was cancelled in the same lift', change: cancelInLift, mined: 1},
  {what: 'was cleared', change: () => app.transactionHistoryService.clearPendingTransactions(ALICE), mined: 0},
])('nothing is paid that $what before it went out', async ({change, mined}) => {
  const before = await minedOn()
  const received = await receivedByBob()
  await confirm(ORDINARY, goOffline)
  await control.answerAsUsual()
  await change()
  await untilMined(before + mined)
  await app.sendAgain()
  expect(await minedOn()).toBe(before + mined)
  expect(await receivedByBob()).toBe(received)
})

it('nothing is paid that was cleared while its push hung', async () => {
  const before = await minedOn()
  const paying = confirm(ORDINARY, () => control.answer({path: '/v2/wallet/submit_tx', delay: 200, drop: true}))
  await vi.waitFor(() => expect(app.transactionHistoryService.getTransactionGroups()).toHaveLength(1))
  app.transactionHistoryService.clearPendingTransactions(ALICE)
  await paying
  await control.answerAsUsual()
  await app.sendAgain()
  expect(await minedOn()).toBe(before)
})

describe('what was cleared by its notice', () => {
  const clear = async ({visit = new AbortController().signal, named = 1} = {}) => {
    const {clearPendingLocally} = await import('../alerts/clearPendingLocally')
    return clearPendingLocally(app.transactionHistoryService.getTransactionGroups().slice(0, named), visit)
  }

  it('is paid once when it is made anew, and so is the one behind it', async () => {
    const [before, received] = [await minedOn(), await receivedByBob()]
    await control.setMining(false)
    await confirm()
    await confirm()
    expect(await clear({visit: AbortSignal.abort()})).toBe(false)
    expect(app.transactionHistoryService.getList(ALICE).pendings).toHaveLength(2)
    expect(await clear()).toBe(true)
    await confirm({...ORDINARY, choice: {gasPrice: '0x2540be400'}})
    await control.setMining(true)
    await untilMined(before + 2)
    await app.sendAgain()
    expect(await minedOn()).toBe(before + 2)
    expect(BigInt(await receivedByBob())).toBe(BigInt(received) + 2n * BigInt(app.payment.value))
  })

  it('stays if one answer says that it is mined by now, or nobody can tell', async () => {
    const before = await minedOn()
    await confirm()
    await untilMined(before + 1)
    await goOffline()
    await expect(clear()).rejects.toThrow('could not be reached')
    const lies = {eth_getTransactionReceipt: null, eth_getTransactionCount: `0x${before.toString(16)}`}
    for (const [rpcMethod, result] of Object.entries(lies)) {
      await control.answerAsUsual()
      await control.answer({path: '*', rpcMethod, body: {result}})
      expect(await clear()).toBe(false)
    }
    expect(app.transactionHistoryService.getList(ALICE).pendings).toHaveLength(1)
  })

  it('stays with all others that the notice names if one of them is mined: the person would make all of them anew', async () => {
    const before = await minedOn()
    await confirm()
    await untilMined(before + 1)
    await control.setMining(false)
    onTestFinished(() => control.setMining(true))
    await confirm()
    expect(await clear({named: 2})).toBe(false)
    expect(app.transactionHistoryService.getList(ALICE).pendings).toHaveLength(2)
  })
})

describe('a cancellation that was lost', () => {
  beforeEach(() => control.setMining(false))
  afterEach(() => control.setMining(true))

  it('goes out by itself, however late, although the nodes have the payment', async () => {
    const [before, received] = [await minedOn(), await receivedByBob()]
    await confirm()
    await cancelInLift()
    vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 25 * 60 * MINUTE})
    await app.sendAgain()
    await control.setMining(true)
    await untilMined(before + 1)
    expect(await receivedByBob()).toBe(received)
  })

  it('leaves the payment pending when it is refused', async () => {
    const hash = await confirm()
    await cancelInLift()
    await control.answer({path: '/v2/wallet/submit_tx', status: 400, body: {error: 'transaction underpriced'}})
    await app.sendAgain()
    expect(app.transactionHistoryService.getList(ALICE).pendings).toMatchObject([{txs: [{hash}]}])
  })
})

it.each([
  {what: 'a swap after more than five minutes', kind: {...ORDINARY, action: SWAP}, later: 6 * MINUTE, said: 'in time'},
  {what: 'a payment after more than a day', kind: ORDINARY, later: 25 * 60 * MINUTE, said: 'in time'},
  {
    what: 'a call that would revert by now',
    kind: ORDINARY,
    answer: {path: '*', rpcMethod: 'eth_call', body: {error: {code: 3, message: 'execution reverted: GS026'}}},
    said: 'would fail now',
  },
  {
    what: 'what the remote API refuses',
    kind: ORDINARY,
    answer: {path: '/v2/wallet/submit_tx', status: 400, body: {error: 'insufficient funds for gas'}},
    said: 'gas balance',
  },
])('gives up $what, says so, and frees the nonce', async ({kind, later = 0, answer, said}) => {
  const before = await minedOn()
  await confirm(kind, goOffline)
  await control.answerAsUsual()
  if (answer) await control.answer(answer)
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + later})
  await app.sendAgain()
  const {pendings, completeds} = app.transactionHistoryService.getList(ALICE)
  expect([pendings, completeds]).toMatchObject([[], [{nonce: before, hasFailed: true}]])
  expect(app.told().at(-1)?.text).toContain(said)

  await control.answerAsUsual()
  await confirm()
  await untilMined(before + 1)
  expect(app.transactionHistoryService.getTransactionGroups()).toMatchObject([{nonce: before, hasFailed: false}])
})

describe('a payment that nodes have taken', () => {
  beforeEach(() => control.setMining(false))
  afterEach(() => control.setMining(true))

  const deny = () => control.answer({path: '*', rpcMethod: 'eth_getTransactionByHash', body: {result: null}})
  const look = async (later: number) => {
    vi.useFakeTimers({toFake: ['Date'], now: Date.now() + later})
    await app.sendAgain()
  }

  it.each([
    {what: 'a swap of which they do not know for a moment', kind: {...ORDINARY, action: SWAP}, days: 0},
    {what: 'one that they drop after two days', kind: ORDINARY, days: 2},
    {
      what: 'one that they drop for its low price',
      kind: ORDINARY,
      days: 0,
      refusal: {path: '/v2/wallet/submit_tx', status: 400, body: {error: 'transaction underpriced'}},
    },
  ])('stays pending, as another node may have kept it: $what', async ({kind, days, refusal}) => {
    const hash = await confirm(kind)
    for (let day = 0; day < days; day++) await look(24 * 60 * MINUTE)
    await deny()
    if (refusal) await control.answer(refusal)
    await look(6 * MINUTE)
    expect(app.transactionHistoryService.getList(ALICE).pendings).toMatchObject([{txs: [{hash}]}])
  })
})

it('sends a payment that no node can try out', async () => {
  const before = await minedOn()
  await confirm(ORDINARY, goOffline)
  await control.answerAsUsual()
  const body = {error: {code: -32000, message: 'missing trie node'}}
  await control.answer({path: '*', rpcMethod: 'eth_call', body})
  await untilMined(before + 1)
})

it('does not call a payment failed because the remote API knows sooner than the nodes that it has paid', async () => {
  const before = await minedOn()
  await confirm(ORDINARY, () => breakPushes({losesAnswer: true}))
  await control.answerAsUsual()
  // The node takes a payment before it mines it.
  await vi.waitFor(async () => expect(await minedOn()).toBe(before + 1), 10_000)
  const body = {error: {code: 3, message: 'execution reverted: transfer amount exceeds balance'}}
  await control.answer({path: '/v1/wallet/eth_rpc', rpcMethod: 'eth_call', body})
  await control.answer({path: '/rpc/1', rpcMethod: 'eth_getTransactionByHash', body: {result: null}})
  const count = {result: `0x${before.toString(16)}`}
  await control.answer({path: '/rpc/1', rpcMethod: 'eth_getTransactionCount', body: count})
  await app.sendAgain()
  expect(app.transactionHistoryService.getList(ALICE).completeds).toEqual([])
})

it('leaves a guarded payment to the remote API once that has answered', async () => {
  const before = await minedOn()
  const submit = vi.spyOn(app.openapi, 'submitTxV2').mockResolvedValue({tx_id: '0x1'})
  await confirm({kind: 'held back', choice: {pushType: 'mev'}})
  await app.sendAgain()
  expect(submit).toHaveBeenCalledOnce()
  submit.mockRestore()
  expect(await minedOn()).toBe(before)

  // Nor does it fail with a cancellation that is refused: the remote API can still send it.
  await cancelInLift()
  await control.answer({path: '/v2/wallet/submit_tx', status: 400, body: {error: 'transaction underpriced'}})
  await app.sendAgain()
  expect(app.transactionHistoryService.getList(ALICE).pendings).toHaveLength(1)
})

/** It has been confirmed, and its first push has ended without an answer. */
async function loseInLift(kind = ORDINARY) {
  const lost = app.transactionHistoryService.getResendable().length
  await confirm(kind, goOffline)
  await vi.waitFor(() => expect(app.transactionHistoryService.getResendable()).toHaveLength(lost + 1), 10_000)
  await control.answerAsUsual()
}

it('sends nothing that was cleared while the chain was asked about it', async () => {
  await loseInLift()
  const submit = vi.spyOn(app.openapi, 'submitTxV2')
  onTestFinished(() => submit.mockRestore())
  const sending = app.sendAgain()
  app.transactionHistoryService.clearPendingTransactions(ALICE)
  await sending
  expect(submit).not.toHaveBeenCalled()
})

it('gives up what waits behind a skipped nonce only a while after its turn: a node that holds it unseen mines it then', async () => {
  const before = await minedOn()
  await loseInLift()
  await loseInLift()
  const [first] = app.transactionHistoryService.getTransactionGroups()
  app.transactionHistoryService.removeUnsent(first?.maxGasTx.hash ?? '')
  const isPending = () => app.transactionHistoryService.getTransactionGroups({nonce: before + 1})[0]?.isPending
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 25 * 60 * MINUTE})
  await app.sendAgain()
  expect(isPending()).toBe(true)

  await confirm()
  await untilMined(before + 1)
  await app.sendAgain()
  expect(isPending()).toBe(true)
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 2 * MINUTE})
  await app.sendAgain()
  expect(isPending()).toBe(false)
})

it('has no gas account pay that was logged in only later', async () => {
  app.gasAccountService.setGasAccountSig('of alice', app.alice)
  await loseInLift({kind: 'paid by the gas account', choice: {isGasAccount: true, sig: 'of alice'}})
  const submit = vi.spyOn(app.openapi, 'submitTxV2').mockRejectedValue(new Error('read ECONNRESET'))
  onTestFinished(() => {
    submit.mockRestore()
    app.gasAccountService.setGasAccountSig()
  })
  const sentWith = async () => {
    vi.useFakeTimers({toFake: ['Date'], now: Date.now() + MINUTE})
    await app.sendAgain()
    return submit.mock.lastCall?.[0].sig
  }
  expect(await sentWith()).toBe('of alice')
  app.gasAccountService.setGasAccountSig('of bob', app.bob)
  expect(await sentWith()).toBeUndefined()
  expect(submit).toHaveBeenCalledTimes(2)
})
