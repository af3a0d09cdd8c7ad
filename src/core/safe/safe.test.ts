/*
 * Runs the multi-owner signing code against a local network that is started once: nodes for the
 * chains, and a service that holds the queues of transactions and messages. The wallet's RPC calls
 * and the service URL are redirected there before the first test. A typical test makes a fresh
 * Safe, builds or queues something, has keys sign its hash, and compares what the code under test
 * returns with what the service lists. Failures are staged as answer rules on the control, which
 * are dropped before each test. The unlocked wallet, its transaction history and the chain store
 * are shared, so a test that locks the wallet or stops the clock has to undo that.
 */
import {getDefaultStore} from 'jotai'
import {type Address, createPublicClient, getAddress, type Hex, http, parseEther} from 'viem'
import {privateKeyToAccount} from 'viem/accounts'
import {afterAll, beforeAll, beforeEach, describe, expect, it, vi} from 'vitest'
import {customRPCService, keyringService, notificationService, transactionHistoryService} from '@/core/container'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {messageOf} from '@/core/foundation/errors'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {add0x} from '@/core/foundation/format/address'
import {lateEndingsAtom} from '@/core/foundation/lateEndings'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {emitSignComponentAmounted} from '@/core/keyring/apis/signEvent'
import {OTHER_KEY, PRIVATE_KEY} from '@/core/keyring/testWallet'
import type {ApprovalTask} from '@/core/provider/approval/ApprovalTask'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {approvalOf, approve, bob, openWallet} from '@/core/provider/testRequests'
import {settings} from '@/platform/settings'
import {LocalNetworkControl} from '../../../local-network/control/LocalNetworkControl'
import {PROPOSER_KEY} from '../../../local-network/safe/SafeService'
import {type LocalNetwork, startLocalNetwork} from '../../../local-network/startLocalNetwork'
import {proposeToSafe, queueOf} from '../../../local-network/testing/safeOwner'
import {SafeApiKit} from './client/SafeApiKit'
import {SafeClient} from './client/SafeClient'
import {readSafeTransaction} from './client/safeHashes'
import {identityOf, type SafeTransactionRecord} from './client/safeRecords'
import {deliverLate} from './facade/deliverSignature'
import {execGnosisTransaction} from './facade/execGnosisTransaction'
import {buildGnosisMessage, getGnosisAllPendingMessages, getGnosisMessage, handleGnosisMessage} from './facade/messages'
import {countOf} from './facade/onEveryNetwork'
import {safeKeyring} from './facade/safeKeyring'
import {
  fetchGnosisChainList,
  getBasicSafeInfo,
  getGnosisNetworkIds,
  importGnosisAddress,
  syncGnosisNetworks,
} from './facade/safes'
import {buildGnosisTransaction, getGnosisAllPendingTxs, handleGnosisTransaction} from './facade/transactions'
import {gnosisController} from './gnosisController'
import {executionContext} from './queue/executions'
import {executeTransaction, rejectTransaction} from './queue/queueRequests'
import {readQueue} from './queue/readQueue'
import {verifiedMessages, verifiedTransactions} from './queue/verifiedRecords'
import {adjustV} from './signatures'
import {handOverMessage, handOverTransaction} from './signing/ownerHandOver'
import {recommendedNonce} from './signing/safeNonce'

// Retries and polls that pause through this helper go on at once, so tests of repeated failures
// take no real time. Vitest hoists the mock above the imports, so the modules under test get it
// too.
vi.mock('@/core/foundation/sleep', () => ({sleep: async () => {}}))

/**
 * The third owner, for whom there is no key here: a confirmation in this name can't be genuine.
 */
const FRIEND = '0x8ba1f109551bd432803012645ac136ddd64dba72'
const aliceKey = privateKeyToAccount(add0x(PRIVATE_KEY))
const bobKey = privateKeyToAccount(add0x(OTHER_KEY))
/**
 * A working key that belongs to none of the owners. Its signatures recover correctly and must
 * still not count.
 */
const stranger = privateKeyToAccount(`0x${'11'.repeat(32)}`)

let network: LocalNetwork
let control: LocalNetworkControl

beforeAll(async () => {
  // With port 0 the system picks a free port, so the URLs are known only once the start has
  // resolved. That is why the settings and the RPC redirection follow it.
  network = await startLocalNetwork({port: 0})
  control = new LocalNetworkControl(network.apiUrl)
  settings.FERNO_SAFE_SERVICE_URL = `${network.apiUrl}/safe-service`
  updateChainStore({mainnetList: [CHAINS.BSC, CHAINS.ETH]})
  // Whatever isn't 'eth' goes to the node of chain 56. A test on a third chain would silently be
  // answered by that node unless this mapping is extended.
  vi.spyOn(customRPCService, 'defaultEthRPC').mockImplementation(({chainServerId, method, params}) =>
    nodeOf(chainServerId === 'eth' ? 1 : 56).transport.request({method, params}),
  )
  await openWallet()
}, 60_000)
// A rule without `times` holds until it is dropped, so without this it would also answer the next
// test.
beforeEach(() => control.answerAsUsual())
afterAll(() => network.stop())

const nodeOf = (chainId: number) => createPublicClient({transport: http(network.rpcUrls[chainId])})
/**
 * The service's path carries the checksummed address, so a Safe written in lower case still gives
 * the path that the rule has to match.
 */
const queuePath = (safe: Address, chain = 'eth') =>
  `/safe-service/${chain}/api/v2/safes/${getAddress(safe)}/multisig-transactions/`

/** Two of Alice, Bob and a friend have to sign. */
async function newSafe({version = '1.4.1', chainIds = [1]} = {}) {
  const owners: Address[] = [aliceKey.address, bobKey.address, FRIEND]
  const address = await control.createSafe({owners, threshold: 2, version, chainIds})
  // The wallet keeps network ids as strings, while the control takes chain ids as numbers.
  await importGnosisAddress(address, chainIds.map(String))
  // The info is read on chain 1, so `chainIds` has to include 1. It is a snapshot: its nonce
  // doesn't follow later changes, which lets a test replace it to play a Safe that has moved on.
  const info = await getBasicSafeInfo({address, networkId: '1'})
  const account = {address, type: 'Gnosis', brandName: 'Gnosis'}
  return {address, account, info, chainId: 1, identity: identityOf(info, 1)}
}

/**
 * Goes straight to the service, past the wallet, and leaves Alice's confirmation on the record.
 * Tests that queue several proposals rely on the newest being listed first, since the first record
 * is returned as the one just proposed.
 */
async function queuedIn(safe: Address, proposal: Partial<Parameters<typeof proposeToSafe>[3]> = {}) {
  await proposeToSafe(network, safe, add0x(PRIVATE_KEY), {to: FRIEND, value: 1n, ...proposal})
  const [record] = await queueOf(network, safe)
  if (!record) throw new Error('nothing is queued')
  return record
}

/** Has an owner in this wallet sign the transaction that was just built. */
async function signedBy(key: typeof bobKey, hash: Hex) {
  // Signs the bare hash, without the prefix of a personal message. The transaction must have been
  // built before, because only its hash is passed here.
  return handleGnosisTransaction(hash, key.address, await key.sign({hash}))
}

/** The same with the message that was just built. */
async function messageSignedBy(key: typeof bobKey, hash: Hex) {
  return handleGnosisMessage(hash, {signerAddress: key.address, signature: await key.sign({hash})})
}

/**
 * Makes a confirmation in the form of the service without sending it, so a test can put it into a
 * record by hand while the service still lists Alice alone.
 */
async function confirmedBy(key: typeof bobKey, {safeTxHash}: SafeTransactionRecord) {
  return {owner: key.address, signature: await key.sign({hash: add0x(safeTxHash)}), signatureType: 'EOA'}
}

it('finds a Safe on its chains, in any letter case, and keeps them when its import is repeated', async () => {
  const {address} = await newSafe({chainIds: [1, 56]})
  const written = getAddress(address)
  expect((await fetchGnosisChainList(written)).map(({id}) => id)).toEqual([1, 56])
  expect(await fetchGnosisChainList(FRIEND)).toEqual([])
  // One chain that can't be asked has to fail the whole search. A shorter list would look like a
  // Safe that isn't on that chain.
  vi.mocked(customRPCService.defaultEthRPC).mockRejectedValueOnce(new HttpError('timeout', 'a silent chain'))
  await expect(fetchGnosisChainList(FRIEND)).rejects.toThrow('a silent chain')
  // The refused import names another chain, 137, and the last line of this test shows that it has
  // changed nothing.
  await expect(importGnosisAddress(written, ['137'])).rejects.toMatchObject({name: 'DuplicateAccountError'})

  // The networks have to outlast a lock and an unlock. After that chain 56 refuses to answer, and
  // the sync must keep it instead of taking the silence for a missing Safe.
  await keyringService.setLocked()
  await keyringService.submitPassword('password')
  await control.answer({path: '/rpc/56', status: 400})
  await syncGnosisNetworks(written)
  expect(await getGnosisNetworkIds(written)).toEqual(['1', '56'])
})

it('tells a network that could not be asked from one with nothing pending, and from one without a service', async () => {
  const {address} = await newSafe({chainIds: [1, 56]})
  const BLAST = '81457'
  // A network without a service doesn't spoil the count of the others: chain 1 has nothing
  // pending, so the count is 0. With that network alone nobody could be asked, and the count is
  // '-' instead of a misleading 0.
  safeKeyring().setNetworkIds(address, ['1', BLAST])
  expect(countOf(await getGnosisAllPendingTxs(address))).toBe(0)
  safeKeyring().setNetworkIds(address, [BLAST])
  expect(countOf(await getGnosisAllPendingTxs(address))).toBe('-')
  safeKeyring().setNetworkIds(address, ['1', '56'])
  await queuedIn(address)
  // The payment on chain 1 stays visible with a total of 1, while chain 56 is only marked as
  // failed.
  await control.answer({path: queuePath(address, 'bnb'), status: 500})
  expect(await getGnosisAllPendingTxs(getAddress(address))).toMatchObject({
    total: 1,
    results: [
      {networkId: '1', hasFailed: false},
      {networkId: '56', hasFailed: true},
    ],
  })
})

describe("the service's records", () => {
  it('count only when they are true to their hash, each with what its owners have really signed', async () => {
    const safe = await newSafe()
    const record = await queuedIn(safe.address)
    const byBob = await confirmedBy(bobKey, record)
    // Bob signs the hash as a personal message, which prefixes it before hashing. A Safe contract
    // recognises that kind by a raised v, so the signature counts after `adjustV` and is refused
    // below without it.
    const personal = await bobKey.signMessage({message: {raw: add0x(record.safeTxHash)}})
    const asText = {...byBob, signature: adjustV('eth_sign', personal), signatureType: 'ETH_SIGN'}
    // Gives the number of confirmations that survive, or undefined when the record itself is
    // dropped. The two differ: a bad confirmation must cost only itself, a false field the whole
    // record.
    const shown = async (change: Partial<SafeTransactionRecord>) =>
      (await verifiedTransactions(safe, [{...record, ...change}]))[0]?.txs[0]?.confirmations.length

    expect(await shown({confirmations: [...record.confirmations, asText]})).toBe(2)
    // Two entries by Bob give 1, not 2. Counting them twice would make a threshold of two look
    // reached with one owner's signature.
    expect(await shown({confirmations: [byBob, {...byBob, owner: bob.address}]})).toBe(1)
    // These fields go into the hash, so changing one of them makes the record untrue to its
    // `safeTxHash`.
    const forgeries = [{to: stranger.address}, {operation: 1}, {gasToken: FRIEND}, {refundReceiver: FRIEND}]
    for (const forgery of forgeries) expect(await shown(forgery), JSON.stringify(forgery)).toBeUndefined()

    // They do not count, but a payment that they hid would be made again.
    const uncheckable = [
      await confirmedBy(stranger, record),
      {...byBob, owner: FRIEND},
      {owner: FRIEND, signature: '0x', signatureType: 'CONTRACT_SIGNATURE'},
      {...byBob, signatureType: 'APPROVED_HASH'},
      {...asText, signature: personal},
      // It recovers Bob, but the contract would read it as another kind of signature.
      {...byBob, signature: byBob.signature.replace(/1b$/, '00').replace(/1c$/, '01')},
    ]
    // The doubtful confirmation stands before Alice's good one, so the code has to skip it and
    // read on. The 1 that remains is hers.
    for (const one of uncheckable) {
      expect(await shown({confirmations: [one, ...record.confirmations]}), JSON.stringify(one)).toBe(1)
    }
  })

  it('take their nonce whoever has confirmed them, if anybody: another payment there would end them', async () => {
    const {address, info} = await newSafe()
    // This proposal isn't signed by one of the Safe's owners, yet it occupies nonce 0. With 1 and
    // 1000 queued as well, the first gap is 2; the far nonce 1000 doesn't push the result to 1001.
    await proposeToSafe(network, address, PROPOSER_KEY, {to: FRIEND, value: 1n})
    await queuedIn(address, {nonce: 1n})
    await queuedIn(address, {nonce: 1000n})
    expect(recommendedNonce(info.nonce, await readQueue(info, CHAINS.ETH))).toBe(2)
  })

  it('are grouped by rising nonce, the newest first, each once and none with a used nonce', async () => {
    const safe = await newSafe()
    const tenth = await queuedIn(safe.address, {nonce: 10n})
    // The date is overwritten because both proposals are made within moments of each other, and
    // the order inside a nonce depends on it.
    const older = {...(await queuedIn(safe.address, {nonce: 9n})), submissionDate: '2020-01-01T00:00:00Z'}
    const newer = await queuedIn(safe.address, {nonce: 9n, value: 2n})
    // The tenth is handed in twice and first, and comes out once and last.
    expect(await verifiedTransactions(safe, [tenth, older, newer, tenth])).toEqual([
      {nonce: 9, txs: [newer, older]},
      {nonce: 10, txs: [tenth]},
    ])
    // With the Safe's nonce at 10, nonce 9 is used up and its record goes. Nonce 10 is the next to
    // be executed and stays.
    const later = {...safe, info: {...safe.info, nonce: 10}}
    expect(await verifiedTransactions(later, [tenth, older])).toEqual([{nonce: 10, txs: [tenth]}])
  })

  it('read as a failure when a confirmation names no owner, and give no signature that is not one', async () => {
    const {address} = await newSafe()
    const path = `/safe-service/eth/api/v1/safes/${getAddress(address)}/messages/`
    // Neither entry has an owner that can be read as an address. The network is then marked as
    // failed instead of the whole call rejecting, and `times: 1` leaves the second round to its
    // own rule.
    for (const confirmation of [null, {owner: 5}]) {
      await control.answer({path, body: {results: [{confirmations: [confirmation]}]}, times: 1})
      expect((await getGnosisAllPendingMessages(address))?.results).toMatchObject([{hasFailed: true}])
    }
    // An object in place of the signature must not reach a caller that would pass it on as hex, so
    // it is read as null.
    await control.answer({path: '/safe-service/eth/api/v1/messages/0x1/', body: {preparedSignature: {}}})
    expect((await getGnosisMessage({chainId: 1, messageHash: '0x1'})).preparedSignature).toBeNull()
  })

  it('are neither signed nor executed under the hash of another', async () => {
    const safe = await newSafe()
    const record = await queuedIn(safe.address)
    const forged = {...record, to: stranger.address}
    // The queued transaction is genuine and only the one on the sheet is forged, with the same
    // hash written on it. The check therefore has to compute the hash instead of comparing the
    // written ones. It throws at once, not through a promise.
    const queued = {...readSafeTransaction(record), safeTxHash: record.safeTxHash, confirmations: []}
    expect(() => handOverTransaction(bob, {safe: safe.identity, tx: forged, queued})).toThrow('is not the one')
    await expect(executeTransaction(bob, safe, forged)).rejects.toThrow('is not the one')
    // The genuine record passes the hash check and fails on the next one: it has Alice's
    // confirmation, and the threshold is two.
    await expect(executeTransaction(bob, safe, record)).rejects.toThrow('not have enough confirmations')

    // A built transaction is filed under the hash computed from its fields, so asking for it by
    // the hash it claims finds nothing.
    buildGnosisTransaction(safe.identity, forged)
    await expect(execGnosisTransaction(record.safeTxHash, bob)).rejects.toThrow('No transaction')
  })
})

it.each(['1.3.0', '1.4.1'])('executes with every signed field in a Safe of %s', async version => {
  const safe = await newSafe({version})
  // The value is 10^18 + 1 wei, which a JavaScript number would round to 10^18. Losing that one
  // wei, or the refund receiver, would change the hash, and the owners' signatures would no longer
  // fit.
  const record = await queuedIn(safe.address, {value: parseEther('1.000000000000000001'), refundReceiver: FRIEND})
  // Bob's address is the lower one, so the order has to change.
  const confirmations = [...record.confirmations, await confirmedBy(bobKey, record)]
  // The contract wants signatures by rising owner address, while the record lists Alice first. The
  // call is taken from the sheet and the sheet then rejected, so nothing is sent; code 4001 is the
  // usual answer for a user's refusal.
  const executing = executeTransaction(bob, safe, {...record, confirmations})
  const call = (await approvalOf('SignTx')).data.params?.data?.[0] as {to: Address; data: Hex}
  await notificationService.rejectApproval()
  await expect(executing).rejects.toMatchObject({code: 4001})
  // The contract itself is the judge: as a mere call, `execTransaction` returns true, read here as
  // 1, if the hash, the signatures and their order are right.
  const {data: succeeded} = await nodeOf(1).call({to: call.to, data: call.data})
  expect(Number(succeeded)).toBe(1)
})

it('executes once what a node still calls open after its execution was mined, unless that was cancelled', async () => {
  const safe = await newSafe()
  const record = await queuedIn(safe.address)
  const confirmed = {...record, confirmations: [...record.confirmations, await confirmedBy(bobKey, record)]}
  const place = {safeAddress: safe.address, chainId: 1, nonce: 0}
  // The entries share sender, chain and nonce 70, so they compete for one place and at most one
  // can be mined. The context, which ties an entry to the Safe's nonce, is left out where the
  // wallet sends a replacement.
  const push = (hash: string, to: Address, gasPrice: string, $ctx?: RequestContext) => {
    const rawTx = {from: bob.address, to, chainId: 1, gasPrice}
    const sent = {address: bob.address, chainId: 1, nonce: 70, isPending: true, createdAt: Date.now()}
    transactionHistoryService.addTx({...sent, hash, rawTx, ...($ctx && {$ctx})})
  }
  const mine = (hash: string) =>
    transactionHistoryService.completeTx({address: bob.address, chainId: 1, nonce: 70, hash, success: true})
  push('0xe1', safe.address, '0x1', executionContext(place))
  // Hurried, it does the same.
  push('0xe2', safe.address, '0x2')
  // The replacement without context is mined. Because it goes to the same Safe as the first one,
  // it still counts as that execution, although the node goes on reporting nonce 0.
  mine('0xe2')
  await expect(executeTransaction(bob, safe, confirmed)).rejects.toThrow('still pending')

  transactionHistoryService.removeList(bob.address)
  push('0xe1', safe.address, '0x1', executionContext(place))
  // This replacement goes to the friend and not to the Safe, so once mined it has cancelled the
  // execution. The payment is still open, and the sheet has to appear again.
  push('0xe3', FRIEND, '0x2')
  mine('0xe3')
  const executing = executeTransaction(bob, safe, confirmed)
  await approvalOf('SignTx')
  await notificationService.rejectApproval()
  await expect(executing).rejects.toMatchObject({code: 4001})
})

it('sends no execution once another owner has had the payment executed while the sheet was open', async () => {
  const safe = await newSafe()
  const record = await queuedIn(safe.address)
  const confirmed = {...record, confirmations: [...record.confirmations, await confirmedBy(bobKey, record)]}
  const sign = vi.spyOn(keyringService, 'signTransaction')
  // The spy sits on the prototype because the code under test makes its own clients.
  const nonce = vi.spyOn(SafeClient.prototype, 'getNonce')
  // Plays the user's confirmation: it stores a successful explanation for the signing entry and
  // returns the sheet's transaction with nonce, gas and price filled in.
  const toConfirm = ({signingTxId = '', data}: ApprovalTask) => {
    transactionHistoryService.updateSigningTx(signingTxId, {explain: {calcSuccess: true}})
    return {...(data.params?.data?.[0] as object), nonce: '0x0', gas: '0x5208', gasPrice: '0x12a05f200', signingTxId}
  }
  // The staged nonce is set after the sheet has opened and before it is confirmed. Set earlier, it
  // would be used up by a read that comes before the sheet. A rejection is turned into its text,
  // so the caller can compare it directly.
  const submitOnce = async (nonceIsRead: () => void) => {
    const executing = executeTransaction(bob, safe, confirmed).catch(messageOf)
    await approvalOf('SignTx')
    nonceIsRead()
    await approve('SignTx', toConfirm)
    return executing
  }
  // The first read after confirming already gives 1 for a payment with nonce 0, so the key isn't
  // even used.
  expect(await submitOnce(() => nonce.mockResolvedValueOnce(1))).toContain('has been executed meanwhile')
  expect(sign).not.toHaveBeenCalled()
  // A device takes its time.
  const whileSigning = () => nonce.mockResolvedValueOnce(0).mockResolvedValueOnce(1)
  expect(await submitOnce(whileSigning)).toContain('has been executed meanwhile')
  expect(sign).toHaveBeenCalledOnce()

  // Signing is made to fail with a known text. Getting that text back proves that a nonce which
  // could not be read doesn't block the execution; only a nonce known to be used does.
  sign.mockRejectedValueOnce(new Error('signed'))
  const silence = new HttpError('timeout', 'a silent chain')
  expect(await submitOnce(() => nonce.mockRejectedValueOnce(silence))).toBe('signed')
})

it('proposes again when the service has refused the first try, and answers with the hash', async () => {
  const safe = await newSafe()
  // Listens for one event, so it has to be called before the signal that starts the signing, or
  // the outcome could be missed.
  const nextOutcome = () => new Promise(resolve => eventBus.once(EVENTS.SIGN_FINISHED, resolve))
  const asking = rejectTransaction(safe.account, 1, await queuedIn(safe.address))
  await control.answer({path: queuePath(safe.address), status: 422, body: {nonFieldErrors: ['Busy']}, times: 1})
  // A rejection is a transaction from the Safe to itself under the same nonce: executing it uses
  // up the nonce of the payment.
  await approve('SignTx', handOverTransaction(bob, {safe: safe.identity, tx: {to: safe.address, nonce: 0}}))
  const {data} = await approvalOf('PrivatekeyWaiting')
  expect(data.account).toEqual(bob)

  const first = nextOutcome()
  emitSignComponentAmounted()
  expect(await first).toEqual({success: false, errorMsg: 'Busy'})
  // The second listener is set before signing again. The first has already been used up by the
  // refusal.
  const second = nextOutcome()
  data.signAgain?.({retryUpdateType: 'origin'})
  emitSignComponentAmounted()
  const outcome = await second
  // Alice's payment is in the queue too; the rejection is the newer one and comes first. It
  // carries Bob's confirmation alone, once, in spite of the two tries.
  const [rejection] = await queueOf(network, safe.address)
  expect(rejection).toMatchObject({to: getAddress(safe.address), confirmations: [{owner: bobKey.address}]})
  expect(outcome).toEqual({success: true, data: rejection?.safeTxHash})
  await approve('PrivatekeyWaiting')
  await asking
})

it('takes a signature to the queue once, whatever becomes of the answer, and calls no failure what nobody knows', async () => {
  const safe = await newSafe()
  const hash = buildGnosisTransaction(safe.identity, {to: FRIEND, nonce: 0})
  const messageHash = buildGnosisMessage(safe.identity, 'hello')
  // The service takes the proposal and the answer gets lost. The code has to find out for itself
  // that the transaction has arrived, and then answers as after a success.
  await control.answer({path: queuePath(safe.address), losesAnswer: true, times: 1})
  expect(await signedBy(bobKey, hash)).toBe(hash)

  const api = '/safe-service/eth/api/v1'
  await control.answer({path: `${api}/safes/${getAddress(safe.address)}/messages/`, losesAnswer: true, times: 1})
  // The newest rule comes first: of three looks one fails, and the service is slow to list the message.
  const look = {path: `${api}/messages/${messageHash}/`}
  // Read from the newest rule back, the answers are 404, 404, 500 and 404. A look that failed
  // proves nothing, so the outcome stays open: the error says "maybe sent" and carries the hash.
  await control.answer({...look, status: 404, times: 1})
  await control.answer({...look, status: 500, times: 1})
  await control.answer({...look, status: 404, times: 2})
  await expect(messageSignedBy(bobKey, messageHash)).rejects.toMatchObject({name: 'MaybeSentError', hash: messageHash})
  await control.answerAsUsual()
  // The message had arrived all along. Handing in the same signature again must end in the hash,
  // not in a complaint about a duplicate.
  expect(await messageSignedBy(bobKey, messageHash)).toBe(messageHash)
})

it('queues a payment although the service cannot tell whether it has it', async () => {
  const {address, identity} = await newSafe()
  const hash = buildGnosisTransaction(identity, {to: FRIEND, nonce: 0})
  // Without `times`, this lookup fails for both owners. The first signature still has to become a
  // proposal and the second a confirmation of it, which makes two on one record.
  await control.answer({path: `/safe-service/eth/api/v2/multisig-transactions/${hash}/`, status: 500})
  expect(await signedBy(bobKey, hash)).toBe(hash)
  expect(await signedBy(aliceKey, hash)).toBe(hash)
  expect((await queueOf(network, address))[0]?.confirmations).toHaveLength(2)
})

it('gives no other payment the nonce of one that it has just queued, while the service is slow to list that', async () => {
  const {address, info, identity} = await newSafe()
  const freeNonce = async () => recommendedNonce(info.nonce, await readQueue(info, CHAINS.ETH))
  await signedBy(bobKey, buildGnosisTransaction(identity, {to: FRIEND, nonce: 0}))
  // The list is empty although the payment was just queued. The wallet has to remember it by
  // itself, or the next payment would get nonce 0 again and the two would exclude each other.
  await control.answer({path: queuePath(address), body: {results: []}})
  expect(await freeNonce()).toBe(1)
  // Whatever is not listed by then has left the queue.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * 60_000)
  expect(await freeNonce()).toBe(0)
  clock.mockRestore()
})

describe('a signature that nobody takes', () => {
  // Signs while no request gets through. The signature is kept, and `deliverLate`, which tells how
  // many it has delivered, gives 0. The rule that drops everything stays in force, so callers have
  // to lift it before a delivery can succeed.
  async function signedInLift() {
    const safe = await newSafe()
    const hash = buildGnosisTransaction(safe.identity, {to: FRIEND, nonce: 0})
    await control.answer({path: '*', drop: true})
    await expect(signedBy(bobKey, hash)).rejects.toThrow('delivers it by itself')
    expect(await deliverLate()).toBe(0)
    return safe
  }

  it('goes to the queue by itself, and keeps its nonce until then', async () => {
    const {address, info} = await signedInLift()
    // What the service throttles, it takes later.
    await control.answer({path: queuePath(address), status: 429})
    expect(await deliverLate()).toBe(0)
    await control.answerAsUsual()
    // The service doesn't know the payment yet, but its signature is on the way, so nonce 0 is
    // taken and the next free one is 1.
    expect(recommendedNonce(info.nonce, await readQueue(info, CHAINS.ETH))).toBe(1)

    // A locked wallet delivers nothing and loses nothing: after the unlock the same signature goes
    // out, and a further run finds none left.
    await keyringService.setLocked()
    expect(await deliverLate()).toBe(0)
    await keyringService.submitPassword('password')
    expect(await deliverLate()).toBe(1)
    expect(await queueOf(network, address)).toMatchObject([{confirmations: [{owner: bobKey.address}]}])
    expect(await deliverLate()).toBe(0)
  })

  it('goes beside that of another owner of this wallet, though each could be the first under a message', async () => {
    const {identity} = await newSafe()
    const hash = buildGnosisMessage(identity, 'hello')
    await control.answer({path: '*', drop: true})
    // Neither owner could see the other's signature on the service, so both were signed as if they
    // opened the message. On delivery one of them has to join as a confirmation, giving two.
    for (const key of [aliceKey, bobKey]) await expect(messageSignedBy(key, hash)).rejects.toThrow('by itself')
    await control.answerAsUsual()
    expect(await deliverLate()).toBe(2)
    expect((await getGnosisMessage({chainId: 1, messageHash: hash})).confirmations).toHaveLength(2)
  })

  it('is still what a page waits for', async () => {
    const {identity, account} = await newSafe()
    // Alice's signature is already on the service, so Bob's late one completes the threshold of
    // two.
    await messageSignedBy(aliceKey, buildGnosisMessage(identity, 'hello'))
    const data = {method: 'personal_sign', params: ['hello', account.address]}
    const answer = sendRequest({data, session: INTERNAL_REQUEST_SESSION, account})
    await approve('SignText', handOverMessage(bob, {safe: identity, message: 'hello', isFromQueue: false}))
    await approvalOf('PrivatekeyWaiting')
    await control.answer({path: '*', drop: true})
    const told = new Promise(resolve => eventBus.once(EVENTS.SIGN_FINISHED, resolve))
    emitSignComponentAmounted()
    // The waiting sheet gets the hash along with the failure, so the request can stay open for a
    // signature that may still arrive.
    expect(await told).toMatchObject({success: false, maybeSentHash: expect.any(String)})

    await control.answerAsUsual()
    expect(await deliverLate()).toBe(1)
    // Closing the sheet now must not refuse the page. It gets both signatures joined: '0x' plus
    // two times 65 bytes, which is 2 + 2 * 130 characters.
    await notificationService.rejectApproval()
    expect(await answer).toHaveLength(2 + 2 * 130)
  })

  it('is told of when it has come too late', async () => {
    await signedInLift()
    await control.answerAsUsual()
    // The Safe has moved past nonce 0 before the delivery. The signature is then given up and its
    // end reported through the store, exactly once, as the second run delivers nothing more.
    vi.spyOn(SafeClient.prototype, 'getNonce').mockResolvedValueOnce(1)
    expect(await deliverLate()).toBe(0)
    const endings = getDefaultStore().get(lateEndingsAtom)
    expect(endings).toMatchObject([{text: expect.stringContaining('has been executed meanwhile')}])
    expect(await deliverLate()).toBe(0)
  })

  it('goes nowhere once the wallet has let go of the Safe', async () => {
    const {address, account} = await signedInLift()
    await control.answerAsUsual()
    // Without the account the stored signature has no Safe to act for, so it isn't sent even
    // though the service answers again.
    await keyringService.removeAccount(address, account.type, account.brandName)
    expect(await deliverLate()).toBe(0)
    expect(await queueOf(network, address)).toEqual([])
  })
})

it('takes no signature for a nonce that was used up while an owner signed, before the service knows of that', async () => {
  const {address, identity} = await newSafe()
  const hash = buildGnosisTransaction(identity, {to: FRIEND, nonce: 0})
  // The chain already stands at 1, so nonce 0 is gone, although the service would still accept the
  // proposal. The chain has to be asked before the signature goes out.
  const nonce = vi.spyOn(SafeClient.prototype, 'getNonce').mockResolvedValueOnce(1)
  await expect(signedBy(bobKey, hash)).rejects.toThrow('has been executed meanwhile')
  expect(await queueOf(network, address)).toEqual([])

  // If the chain can't be asked, the signature is let through. The check is then made again for
  // Alice, whose signature would only join a proposal that exists.
  nonce.mockRejectedValueOnce(new HttpError('timeout', 'a silent chain'))
  expect(await signedBy(bobKey, hash)).toBe(hash)
  nonce.mockResolvedValueOnce(1)
  await expect(signedBy(aliceKey, hash)).rejects.toThrow('has been executed meanwhile')
})

it('answers a page whose sheet was swiped away while the signature was on its way', async () => {
  const safe = await newSafe()
  const hash = buildGnosisMessage(safe.identity, 'hello')
  await messageSignedBy(aliceKey, hash)
  const data = {method: 'personal_sign', params: ['hello', safe.address]}
  const answer = sendRequest({data, session: INTERNAL_REQUEST_SESSION, account: safe.account})
  await approve('SignText', handOverMessage(bob, {safe: safe.identity, message: 'hello', isFromQueue: false}))
  await approvalOf('PrivatekeyWaiting')

  // The real method is taken before the spy replaces it. Called through the prototype later, it
  // would be the spy again.
  const {addMessageSignature} = SafeApiKit.prototype
  const delivery = vi.spyOn(SafeApiKit.prototype, 'addMessageSignature')
  const onItsWay = new Promise<void>(resolve =>
    delivery.mockImplementationOnce(async function (this: SafeApiKit, ...signed) {
      // Tells the test that the delivery has begun, then holds it until the sheet is closed. This
      // fixes the order that matters: the closing falls between signing and arrival, and the page
      // still gets the full signature.
      resolve()
      await vi.waitFor(() => expect(notificationService.currentApproval).toBeNull())
      await addMessageSignature.apply(this, signed)
    }),
  )
  emitSignComponentAmounted()
  await onItsWay
  await notificationService.rejectApproval()
  expect(await answer).toHaveLength(2 + 2 * 130)
})

it('keeps a message pending and watched, also through a failure, until enough owners have signed', async () => {
  const safe = await newSafe()
  const hash = buildGnosisMessage(safe.identity, 'hello')
  await expect(messageSignedBy(stranger, hash)).rejects.toThrow('is not an owner')
  await messageSignedBy(aliceKey, hash)
  const pending = (await getGnosisAllPendingMessages(safe.address))?.results[0]?.items ?? []
  // The text is changed and the hash kept. The message has to be hashed again to notice it, and of
  // the two records only 'hello' stays.
  const forged = pending.map(record => ({...record, message: 'goodbye'}))
  expect(await verifiedMessages(safe, [...forged, ...pending])).toMatchObject([{message: 'hello'}])

  const [byAlice] = pending[0]?.confirmations ?? []
  const personal = adjustV('eth_sign', await bobKey.signMessage({message: {raw: hash}}))
  // Alice twice, Bob in the form of a personal message, and Alice's signature under the friend's
  // name. With the stranger added, just Alice and Bob remain, each once.
  const told = [byAlice, byAlice, {owner: bob.address, signature: personal}, {...byAlice, owner: FRIEND}]
  const strangers = {owner: stranger.address, signature: await stranger.sign({hash})}
  const [record] = await verifiedMessages(safe, [
    {...pending[0], confirmations: [...told, strangers]},
  ] as typeof pending)
  expect(record?.confirmations.map(({owner}) => owner)).toEqual([aliceKey.address, bob.address])

  // One look at the service and one call to the chain fail. The watch has to survive both, and
  // waiting for the first look makes sure that it has begun before Bob signs.
  const look = vi.spyOn(SafeApiKit.prototype, 'getMessage').mockRejectedValueOnce(new Error('offline'))
  vi.mocked(customRPCService.defaultEthRPC).mockRejectedValueOnce(new Error('offline'))
  const watching = gnosisController.watchMessage({...safe, safeMessageHash: hash, pollingInterval: 5})
  await vi.waitFor(() => expect(look).toHaveBeenCalled())
  await messageSignedBy(bobKey, hash)
  expect(await watching).toHaveLength(2 + 2 * 130)
  // The message is complete by now, but whoever asked is gone, so the watch ends as a refusal
  // instead of handing out the signature.
  const left = gnosisController.watchMessage({...safe, safeMessageHash: hash, isGone: () => true})
  await expect(left).rejects.toMatchObject({code: 4001})
  expect((await getGnosisAllPendingMessages(safe.address))?.total).toBe(0)
})
