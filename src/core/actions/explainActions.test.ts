import {beforeEach, describe, expect, it, vi} from 'vitest'
import {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {RemoteAction} from '@/core/foundation/api/records/actions'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {SecurityEngineService} from '@/core/securityEngine/SecurityEngineService'
import {batchSpenderOf} from './ActionRequireData'
import {type ActionSources, type ExplainedAction, makeExplainActions} from './makeExplainActions'
import type {ApiProvider} from './requiredData/ActionFetchContext'
import {SAMPLE_ORIGIN, SAMPLE_TX, SAMPLE_TYPED_DATA, sampleBalanceChange} from './samples/explainSample'
import {SAMPLE_ACTIONS} from './samples/sampleActions'
import {SAMPLE_COLLECTION, sampleToken} from './samples/sampleAssets'
import {EXCHANGE_CONTRACT, FRIEND, inDays, PENDING_GROUP, PROTOCOL, SENDER} from './samples/sampleParties'

const {send, sendNFT, approveToken, permit, contractCall} = SAMPLE_ACTIONS
const PERSON: AddrDescription = {usd_value: 20, born_at: 1000, name: 'Bob', contract: {}}
const CONTRACT = {...PERSON, contract: {eth: {create_at: inDays(-90)}}, protocol: {eth: PROTOCOL}}
const EXCHANGE = {...PERSON, cex: {id: 'far', name: 'Far', logo_url: 'far.png', is_deposit: false}}
const offline = () => Promise.reject(new Error('offline'))

let api: ApiProvider
let sources: ActionSources

beforeEach(() => {
  api = {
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
      getPendingTxsByNonce: (...key) => (key.join() === `${SENDER},1,7` ? [PENDING_GROUP] : []),
      ALIAS_ADDRESS: {},
    },
    apiProviderOf: () => api,
    getCexInfo: async () => undefined,
  }
})

function explainTx(action: RemoteAction | null, value = '0x0') {
  const preExec = {balance_change: sampleBalanceChange(), pre_exec_version: 'v2', gas: {gas_used: 50_000}}
  const reply = {action, contract_call: {contract: {id: FRIEND}, func: 'claim'}}
  const tx = {...SAMPLE_TX, value}
  return makeExplainActions(sources)({type: 'transaction', sender: SENDER, reply, tx, chain: CHAINS.ETH, preExec})
}

function explainTyped(action: RemoteAction, {origin = SAMPLE_ORIGIN, domain = SAMPLE_TYPED_DATA.domain} = {}) {
  const reply = {action, contract_call_data: {contract: {id: FRIEND}}}
  const typedData = {...SAMPLE_TYPED_DATA, domain}
  return makeExplainActions(sources)({type: 'typed_data', sender: SENDER, reply, typedData, origin})
}

const factsOf = async (action: RemoteAction) => (await explainTx(action))[0].requireData

async function levelsOf({context}: ExplainedAction) {
  const openapi = new OpenApiService({store: {host: ''}, plugin: {onSignRequest: async () => {}}})
  const engine = new SecurityEngineService({storageAdapter: newStorage(), openapi})
  await engine.init()
  return Object.fromEntries((await engine.execute(context)).map(({id, level}) => [id, level]))
}

describe('the receiver of a transfer', () => {
  it('is looked up in the wallet too, in any letter case', async () => {
    Object.assign(sources.walletProvider, {
      hasPrivateKeyInWallet: async () => 'HD Key Tree',
      getWhitelist: () => [FRIEND],
      ALIAS_ADDRESS: {[FRIEND]: 'Ours'},
    })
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
    api.addrDesc = async () => ({desc: EXCHANGE})
    sources.getCexInfo = async () => ({id: 'near', name: 'Near', logo: 'near.png'})
    expect(await factsOf(send.action)).toMatchObject({
      eoa: null,
      cex: {id: 'near', name: 'Near', logo: 'near.png', bornAt: 1000, isDeposit: true, supportToken: true},
    })
    expect(await factsOf(sendNFT.action)).toMatchObject({cex: {id: 'near', isDeposit: true}})
    expect(api.depositCexSupport).toHaveBeenLastCalledWith(SAMPLE_COLLECTION.id, 'eth', 'near')
  })

  it('cannot be told when the wallet itself fails', async () => {
    sources.walletProvider.hasPrivateKeyInWallet = offline
    await expect(explainTx(send.action)).rejects.toThrow('offline')
  })
})

it('takes a spender for an ordinary address where it has no code, whatever it is on other chains', async () => {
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
  const [{requireData}] = await (type === 'transaction' ? explainTx(action) : explainTyped(action))
  expect(requireData).toMatchObject(facts)
})

it('keeps the spenders of a batch of revokes apart', async () => {
  const facts = (await factsOf(SAMPLE_ACTIONS.permit2BatchRevokeToken.action)) ?? {}
  expect([EXCHANGE_CONTRACT, FRIEND].map(spender => batchSpenderOf(facts, spender)?.isEOA)).toEqual([false, true])
})

it('tells exactly what an unexplained call pays, and to which contract it really goes', async () => {
  const [{requireData}] = await explainTx(null, '0xde0b6b3a7640001')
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
  expect(await levelsOf(explained)).toEqual(levels)
})

it('does not take a reply that lacks its fact for a "no"', async () => {
  Object.assign(api, {checkSpoofing: async () => ({}), addrDesc: async () => ({desc: null})})
  expect((await factsOf(send.action))?.unanswered?.sort()).toEqual(['description', 'spoofing'])
})

it.each([
  ['send', 'token'],
  ['approveNFTCollection', 'collection'],
  ['multiSwap', 'pay_token_list'],
] as const)('fails for a %s without its %s, which no screen could draw', async (kind, field) => {
  const action = JSON.parse(JSON.stringify(SAMPLE_ACTIONS[kind].action))
  action.data[field] = null
  await expect(explainTx(action)).rejects.toThrow('could not be read')
  await expect(explainTx({...action, data: null})).rejects.toThrow()
})

it('judges each action of a batch by its own facts, and shows an empty batch as unexplained', async () => {
  const theft = {...approveToken.action, data: {...approveToken.action.data, spender: FRIEND}}
  const batch = await explainTx({type: 'multi_actions', data: [approveToken.action, theft]})
  expect(await Promise.all(batch.map(levelsOf))).toEqual([{}, {1022: 'danger'}])
  expect(await explainTx({type: 'multi_actions', data: []})).toMatchObject([{actionData: {contractCall: {}}}])
})

it("lists an order without a contract of its own on the server's, and judges no site for the wallet itself", async () => {
  const [order] = await explainTyped(SAMPLE_ACTIONS.sellNFT.action, {origin: INTERNAL_REQUEST_ORIGIN, domain: {}})
  expect(order.context).toEqual({sellNFT: expect.objectContaining({contract: {address: FRIEND, chainId: 'eth'}})})
})

it('judges a text by its site alone', async () => {
  const reply = {action: send.action}
  expect(await makeExplainActions(sources)({type: 'text', sender: SENDER, reply, origin: SAMPLE_ORIGIN})).toEqual([
    {actionData: {sender: SENDER, send: send.action.data}, requireData: null, context: {site: {url: SAMPLE_ORIGIN}}},
  ])
})
