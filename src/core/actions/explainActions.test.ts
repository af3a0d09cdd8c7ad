/*
 * Explains sample transactions, typed data and texts against a stubbed API and wallet, then checks
 * the facts gathered and the levels that a real rule engine gives them. The stubs are built anew
 * before each test, so a test may overwrite single methods without touching the next one. Two
 * helpers build the requests, one for transactions and one for typed data, and a third runs the
 * resulting context through the engine. A test must change its stubs before it asks for an
 * explanation.
 */
import {encodeFunctionData, maxUint256, parseAbi, toFunctionSelector} from 'viem'
import {beforeEach, describe, expect, it, vi} from 'vitest'
import {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {RemoteAction} from '@/core/foundation/api/records/actions'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {add0x} from '@/core/foundation/format/address'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {SecurityEngineService} from '@/core/securityEngine/SecurityEngineService'
import {batchSpenderOf} from './ActionRequireData'
import {type ActionSources, type ExplainedAction, makeExplainActions} from './makeExplainActions'
import type {ApiProvider} from './requiredData/ActionFetchContext'
import {SAMPLE_ORIGIN, SAMPLE_TX, SAMPLE_TYPED_DATA, sampleBalanceChange} from './samples/explainSample'
import {SAMPLE_ACTIONS} from './samples/sampleActions'
import {SAMPLE_COLLECTION, sampleToken} from './samples/sampleAssets'
import {EXCHANGE_CONTRACT, FRIEND, inDays, PENDING_GROUP, PROTOCOL, SENDER} from './samples/sampleParties'
import type {TypedData} from './typedData'

const {send, sendNFT, approveToken, revokeToken, permit, contractCall} = SAMPLE_ACTIONS
/**
 * The empty contract record means no code on any chain, so this address counts as an ordinary one.
 */
const PERSON: AddrDescription = {usd_value: 20, born_at: 1000, name: 'Bob', contract: {}}
/**
 * Has code and a protocol on eth alone, so the same description reads as an ordinary address on
 * any other chain.
 */
const CONTRACT = {...PERSON, contract: {eth: {create_at: inDays(-90)}}, protocol: {eth: PROTOCOL}}
/**
 * Not a deposit address, which is enough to trip rule 1021. Its id differs from the one that a
 * test lets the person name.
 */
const EXCHANGE = {...PERSON, cex: {id: 'far', name: 'Far', logo_url: 'far.png', is_deposit: false}}
/**
 * Rejects, as a broken connection would. A reply that arrives without its fact is a separate case,
 * tested further down.
 */
const offline = () => Promise.reject(new Error('offline'))

let api: ApiProvider
let sources: ActionSources

beforeEach(() => {
  api = {
    // One address has code and every other is a person, so a test picks the kind of party by
    // choosing the address.
    addrDesc: async id => ({desc: id === EXCHANGE_CONTRACT ? CONTRACT : PERSON}),
    addrUsedChainList: async () => [{id: 'eth'}],
    checkSpoofing: async () => ({is_spoofing: false}),
    depositCexSupport: vi.fn(async () => ({support: true})),
    getContractCredit: async () => ({rank_at: 3}),
    getToken: async (_owner, chain, id) => sampleToken('USDC', 9, {id, chain}),
    getTokenNFTTrustValue: async () => ({usd_value: 70}),
    hasInteraction: async () => ({has_interaction: true}),
    hasTransfer: async () => ({has_transfer: true}),
    isTokenContract: async () => ({is_token: true}),
    tokenApproveTrustValue: async () => ({usd_value: 5000}),
  }
  sources = {
    walletProvider: {
      hasPrivateKeyInWallet: async () => false,
      hasAddress: async () => false,
      getWhitelist: () => [],
      isWhitelistEnabled: () => true,
      // The joined arguments must match exactly, so a look-up with another sender, chain or nonce
      // finds no group.
      getPendingTxsByNonce: (...key) => (key.join() === `${SENDER},1,7` ? [PENDING_GROUP] : []),
      ALIAS_ADDRESS: {},
    },
    // Reads the variable at each call, so methods that a test replaces on the stub take effect.
    apiProviderOf: () => api,
    getCexInfo: async () => undefined,
  }
})

/**
 * The flag for the wallet's own call is taken out first, because it belongs to the request. What
 * remains overrides fields of the sample transaction.
 */
function explainTx(
  action: RemoteAction | null,
  {isOwnCall = false, ...fields}: Partial<ApiTx> & {isOwnCall?: boolean} = {},
) {
  const preExec = {balance_change: sampleBalanceChange(), pre_exec_version: 'v2', gas: {gas_used: 50_000}}
  // The reply names another contract than the one the transaction goes to, which lets a test see
  // which of the two is believed.
  const reply = {action, contract_call: {contract: {id: FRIEND}, func: 'claim'}}
  const tx = {...SAMPLE_TX, ...fields}
  const request = {type: 'transaction', sender: SENDER, reply, tx, chain: CHAINS.ETH, preExec, isOwnCall} as const
  return makeExplainActions(sources)(request)
}

function explainTyped(
  action: RemoteAction | null,
  {origin = SAMPLE_ORIGIN, ...fields}: Partial<TypedData> & {origin?: string} = {},
) {
  // This contract is the fallback for typed data whose domain names none.
  const reply = {action, contract_call_data: {contract: {id: FRIEND}}}
  const typedData = {...SAMPLE_TYPED_DATA, ...fields}
  return makeExplainActions(sources)({type: 'typed_data', sender: SENDER, reply, typedData, origin})
}

const factsOf = async (action: RemoteAction) => (await explainTx(action))[0].requireData

/**
 * Maps the id of each finding to its level, so an empty object means that the engine found
 * nothing.
 */
async function levelsOf({context}: ExplainedAction) {
  const openapi = new OpenApiService({store: {host: ''}, plugin: {onSignRequest: async () => {}}})
  // New storage for each run keeps saved settings of one test out of another. The engine must be
  // initialised before it executes.
  const engine = new SecurityEngineService({storageAdapter: newStorage(), openapi})
  await engine.init()
  return Object.fromEntries((await engine.execute(context)).map(({id, level}) => [id, level]))
}

describe('the receiver of a transfer', () => {
  it('is looked up in the wallet too, in any letter case', async () => {
    Object.assign(sources.walletProvider, {
      // The kind of keyring is given as text, and this one must come out as a receiver whose
      // mnemonic is in the wallet.
      hasPrivateKeyInWallet: async () => 'HD Key Tree',
      getWhitelist: () => [FRIEND],
      ALIAS_ADDRESS: {[FRIEND]: 'Ours'},
    })
    // Only the letter case differs from the whitelisted and aliased address. Both must still
    // match, while the id in the facts keeps the spelling of the action.
    const to = FRIEND.replace('b0b', 'B0B')
    expect(await factsOf({type: 'send_token', data: {...send.action.data, to}})).toEqual({
      ...send.requireData,
      eoa: {id: to, bornAt: 1000},
      usd_value: 20,
      name: 'Ours',
      onTransferWhitelist: true,
      hasReceiverMnemonicInWallet: true,
    })
  })

  it('is the exchange that the person named, rather than the one that the server knows', async () => {
    // The server says that this is no deposit address of its exchange. The exchange that the
    // person named replaces that answer, so the result is a deposit address.
    api.addrDesc = async () => ({desc: EXCHANGE})
    sources.getCexInfo = async () => ({id: 'near', name: 'Near', logo: 'near.png'})
    expect(await factsOf(send.action)).toMatchObject({
      eoa: null,
      cex: {id: 'near', name: 'Near', logo: 'near.png', bornAt: 1000, isDeposit: true, supportToken: true},
    })
    expect(await factsOf(sendNFT.action)).toMatchObject({cex: {id: 'near', isDeposit: true}})
    // For an NFT the collection stands where a token's id would, and the question is put to the
    // exchange that the person named.
    expect(api.depositCexSupport).toHaveBeenLastCalledWith(SAMPLE_COLLECTION.id, 'eth', 'near')
  })

  // Failures of the remote API are noted as unanswered and judged, but a failure of the wallet
  // rejects the whole explanation.
  it('cannot be told when the wallet itself fails', async () => {
    sources.walletProvider.hasPrivateKeyInWallet = offline
    await expect(explainTx(send.action)).rejects.toThrow('offline')
  })
})

it('takes a spender for an ordinary address where it has no code, whatever it is on other chains', async () => {
  // Chain 56 is bsc, where the contract has no code. The date of birth is therefore the address's
  // own 1000 and not the creation date on eth.
  const [{requireData}] = await explainTyped(permit.action, {domain: {chainId: 56}})
  expect(requireData).toMatchObject({isEOA: true, protocol: null, bornAt: 1000, token: {chain: 'bsc', amount: 9}})
})

it.each([
  ['approveNFT', {isEOA: false, riskExposure: 70, rank: 3, hasInteraction: true, protocol: PROTOCOL}],
  ['batchPermit2', {riskExposure: 5000, tokens: [{id: sampleToken('USDC', 0).id}, {id: sampleToken('DAI', 0).id}]}],
  ['transferOwner', {receiver: {eoa: {id: FRIEND}, hasTransfer: true}}],
  ['swap', {id: EXCHANGE_CONTRACT, sender: SENDER, bornAt: CONTRACT.contract.eth.create_at}],
  ['sellNFT', {id: EXCHANGE_CONTRACT, protocol: PROTOCOL}],
  ['cancelTx', {pendingTxs: [PENDING_GROUP]}],
] as const)('gathers the facts of %s', async (kind, facts) => {
  const {type, action} = SAMPLE_ACTIONS[kind]
  // The sample's own type decides which request is built, as signed orders and permits come as
  // typed data.
  const [{requireData}] = await (type === 'transaction' ? explainTx(action) : explainTyped(action))
  expect(requireData).toMatchObject(facts)
})

it('keeps the spenders of a batch of revokes apart', async () => {
  const facts = (await factsOf(SAMPLE_ACTIONS.permit2BatchRevokeToken.action)) ?? {}
  // One batch may name several spenders, and mixing their records would let a contract's good
  // standing cover an ordinary address.
  expect([EXCHANGE_CONTRACT, FRIEND].map(spender => batchSpenderOf(facts, spender)?.isEOA)).toEqual([false, true])
})

it('tells exactly what an unexplained call pays, and to which contract it really goes', async () => {
  // The hex value is 10^18 + 1. That is beyond what a JavaScript number holds exactly, so the last
  // digit would be lost if the amount went through one.
  const [{requireData}] = await explainTx(null, {value: '0xde0b6b3a7640001'})
  expect(requireData).toMatchObject({
    id: EXCHANGE_CONTRACT,
    call: {func: 'claim'},
    payNativeTokenAmount: '1000000000000000001',
    nativeTokenSymbol: 'ETH',
  })
})

it('looks into the receiver of a described action only when it is somebody else', async () => {
  const {action} = SAMPLE_ACTIONS.common
  expect(await factsOf(action)).not.toHaveProperty('unexpectedAddr')
  expect(await factsOf({...action, receiver: FRIEND})).toMatchObject({unexpectedAddr: {address: FRIEND, name: 'Bob'}})
})

const errors = (...ids: string[]) => Object.fromEntries(ids.map(id => [id, 'error']))

// Each row breaks one look-up and lists every finding that must follow. A rule whose fact is
// unanswered gives "error", and the others judge as usual. Without hasTransfer the receiver merely
// counts as not paid before, hence a warning. Without depositCexSupport, 1020 cannot be told, yet
// 1021 still knows that the address takes no deposits.
it.each<{fails: keyof ApiProvider; action: RemoteAction; desc?: AddrDescription; levels: object}>([
  {fails: 'hasTransfer', action: send.action, levels: {1018: 'warning'}},
  {fails: 'addrUsedChainList', action: send.action, levels: {}},
  {fails: 'checkSpoofing', action: send.action, levels: errors('1143')},
  {fails: 'addrDesc', action: send.action, levels: errors('1016', '1019', '1020', '1021', '1143')},
  {fails: 'isTokenContract', action: send.action, desc: CONTRACT, levels: errors('1016')},
  {fails: 'depositCexSupport', action: send.action, desc: EXCHANGE, levels: {1020: 'error', 1021: 'danger'}},
  {
    fails: 'depositCexSupport',
    action: send.action,
    desc: {...CONTRACT, cex: {...EXCHANGE.cex, is_deposit: true}},
    levels: errors('1016', '1020'),
  },
  {fails: 'addrDesc', action: approveToken.action, levels: errors('1022', '1024', '1029')},
  {fails: 'tokenApproveTrustValue', action: approveToken.action, levels: errors('1150')},
  {fails: 'getToken', action: approveToken.action, desc: {...CONTRACT, is_danger: true}, levels: {1029: 'danger'}},
  {fails: 'addrDesc', action: contractCall.action, levels: errors('1152')},
])('without an answer from $fails, $action.type is judged $levels', async ({fails, action, desc, levels}) => {
  if (desc) api.addrDesc = async () => ({desc})
  api[fails] = offline
  const [explained] = await explainTx(action)
  // The comparison is exact, so a failed look-up may neither silence a rule that has its facts nor
  // disturb an unrelated one.
  expect(await levelsOf(explained)).toEqual(levels)
})

/**
 * An argument fills 32 bytes, which is 64 hex digits: 1n becomes 63 zeros and a 1. Addresses fit
 * too, since BigInt reads their 0x form.
 */
const word = (value: string | bigint) => BigInt(value).toString(16).padStart(64, '0')
const call = (signature: string, ...words: (string | bigint)[]) =>
  toFunctionSelector(signature) + words.map(word).join('')
const approve = (amount: bigint) => call('approve(address,uint256)', FRIEND, amount)
const allowAll = (isAllowed: bigint) => call('setApprovalForAll(address,bool)', FRIEND, isAllowed)
/**
 * The spender is the second word here and the amount the third, unlike in the plain approval. The
 * last word is the expiry.
 */
const viaPermit2 = (amount: bigint) => call('approve(address,address,uint160,uint48)', SENDER, FRIEND, amount, 9n)
/**
 * Wraps calls into the bytes of one multicall, so that the search has to follow offsets to reach
 * them.
 */
const together = (...calls: string[]) =>
  encodeFunctionData({abi: parseAbi(['function multicall(bytes[] calls)']), args: [calls.map(add0x)]})
/**
 * Parsing from text gives an untyped value, which lets a kind that the types do not know stand as
 * an action.
 */
const newer: RemoteAction = JSON.parse('{"type": "newer"}')

// A call counts as a grant when both its spender and its amount are other than zero. In the mixed
// batch, approve(0n) takes back and allowAll(1n) grants, so one grant at a later place must
// suffice. Kinds that are already explained have rules of their own, and get no 1153 here.
it.each([
  {what: 'an approval', data: approve(maxUint256), action: null, warns: true},
  {what: 'an approval of a kind that only newer servers know', data: approve(1n), action: newer, warns: true},
  {what: 'an approval of all NFTs', data: allowAll(1n), action: null, warns: true},
  {what: 'an approval for Permit2', data: viaPermit2(1n), action: null, warns: true},
  {what: 'an approval that is passed off as a revoke', data: approve(1n), action: revokeToken.action, warns: true},
  {what: 'an approval among other calls', data: together('0x01', approve(0n), allowAll(1n)), action: null, warns: true},
  {what: "the wallet's own approval", data: approve(1n), action: null, isOwnCall: true, warns: false},
  {what: 'an explained approval', data: approve(1n), action: approveToken.action, warns: false},
  {what: 'a revoke', data: approve(0n), action: null, warns: false},
  {what: 'a revoke among other calls', data: together('0x01', allowAll(0n)), action: null, warns: false},
  {what: 'a revoke of all NFTs', data: allowAll(0n), action: null, warns: false},
  {what: 'a revoke for Permit2', data: viaPermit2(0n), action: null, warns: false},
])('warns of $what that nobody explains: $warns', async ({action, warns, ...tx}) => {
  const [explained] = await explainTx(action, tx)
  expect(await levelsOf(explained)).toEqual(warns ? {1153: 'warning'} : {})
})

// A permit is a revoke when it has amounts and all are zero, so the batch with '0' and '1' still
// warns. A true flag counts as 1. The vote has a value too, but its type is not one by which
// tokens are moved.
it.each([
  {primaryType: 'Permit', message: {spender: FRIEND, value: '5'}, warns: true},
  {primaryType: 'Permit', message: {spender: FRIEND, allowed: true}, warns: true},
  {primaryType: 'PermitBatch', message: {spender: FRIEND, details: [{amount: '0'}, {amount: '1'}]}, warns: true},
  {primaryType: 'ReceiveWithAuthorization', message: {to: FRIEND, value: '5'}, warns: true},
  {primaryType: 'PermitSingle', message: {spender: FRIEND, details: {amount: '0'}}, warns: false},
  {primaryType: 'Vote', message: {value: '5'}, warns: false},
])('warns of an unexplained $primaryType of $message: $warns', async ({warns, ...signed}) => {
  for (const action of [null, newer]) {
    // The wallet's own origin keeps the site out of the context, so site rules cannot add
    // findings.
    const [explained] = await explainTyped(action, {origin: INTERNAL_REQUEST_ORIGIN, ...signed})
    expect(await levelsOf(explained)).toEqual(warns ? {1153: 'warning'} : {})
  }
})

it('does not take a reply that lacks its fact for a "no"', async () => {
  // Both calls succeed, but neither reply holds what was asked for. They must be listed as
  // unanswered just like failed ones.
  Object.assign(api, {checkSpoofing: async () => ({}), addrDesc: async () => ({desc: null})})
  expect((await factsOf(send.action))?.unanswered?.sort()).toEqual(['description', 'spoofing'])
})

it.each([
  ['send', 'token'],
  ['approveNFTCollection', 'collection'],
  ['multiSwap', 'pay_token_list'],
] as const)('fails for a %s without its %s, which no screen could draw', async (kind, field) => {
  // The samples are shared by all tests, so the field is emptied on a deep copy.
  const action = JSON.parse(JSON.stringify(SAMPLE_ACTIONS[kind].action))
  action.data[field] = null
  await expect(explainTx(action)).rejects.toThrow('could not be read')
  await expect(explainTx({...action, data: null})).rejects.toThrow()
})

it('judges each action of a batch by its own facts, and shows an empty batch as unexplained', async () => {
  // Differs from the sample in its spender alone, an address without code. That trips 1022 for the
  // second action and must leave the first untouched.
  const theft = {...approveToken.action, data: {...approveToken.action.data, spender: FRIEND}}
  const batch = await explainTx({type: 'multi_actions', data: [approveToken.action, theft]})
  expect(await Promise.all(batch.map(levelsOf))).toEqual([{}, {1022: 'danger'}])
  expect(await explainTx({type: 'multi_actions', data: []})).toMatchObject([{actionData: {contractCall: {}}}])
})

it("lists an order without a contract of its own on the server's, and judges no site for the wallet itself", async () => {
  // With an empty domain the order has no contract of its own, so the one in the server's reply is
  // used.
  const [order] = await explainTyped(SAMPLE_ACTIONS.sellNFT.action, {origin: INTERNAL_REQUEST_ORIGIN, domain: {}})
  // The exact comparison also proves that no site was added.
  expect(order.context).toEqual({sellNFT: expect.objectContaining({contract: {address: FRIEND, chainId: 'eth'}})})
})

it('judges a text by its site alone', async () => {
  // The reply explains a transfer, but a text gathers no facts, so nothing about the transfer
  // reaches the rules.
  const reply = {action: send.action}
  expect(await makeExplainActions(sources)({type: 'text', sender: SENDER, reply, origin: SAMPLE_ORIGIN})).toEqual([
    {actionData: {sender: SENDER, send: send.action.data}, requireData: null, context: {site: {url: SAMPLE_ORIGIN}}},
  ])
})
