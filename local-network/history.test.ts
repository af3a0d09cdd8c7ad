/*
 * Runs the app's history sync and its approval requests against transactions that were really
 * mined on a local network. `newOwner` gives each test a new address with play money and a `call`
 * that returns once its transaction is mined, so whatever is read next can count on it. The tests
 * share one network, one cache and jotai's default store, and so look only for their own address
 * and hashes.
 */
import {getDefaultStore} from 'jotai'
import {type Address, createPublicClient, encodeFunctionData, erc20Abi, erc721Abi, type Hex, http} from 'viem'
import {afterAll, beforeAll, expect, it} from 'vitest'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {projectDictAtom, tokenDictAtom} from '@/core/history/historyAtoms'
import {syncSingleAddress} from '@/core/history/sync/syncAddresses'
import {permit2Abi} from './chain/abis'
import {CONTRACTS} from './chain/operator'
import {PARTIES, PLACED} from './chain/parties'
import {LocalNetworkControl} from './control/LocalNetworkControl'
import {type LocalNetwork, startLocalNetwork} from './startLocalNetwork'
import {newAccount, submitTx} from './testing/wallet'

let network: LocalNetwork

beforeAll(async () => {
  network = await startLocalNetwork({port: 0})
  // Has to follow the start: with port 0 the URL is not known before.
  openapi.setHostSync(network.apiUrl)
  await startTestCache()
})
afterAll(() => network.stop())

/** An address with play money, whose calls are mined when they return. */
async function newOwner() {
  const account = newAccount()
  await new LocalNetworkControl(network.apiUrl).welcome(account.address)
  const node = createPublicClient({transport: http(network.rpcUrls[1]), pollingInterval: 10})
  // Counted here and not asked of the node, so calls must be awaited one after the other. A
  // refused call still uses up its number, and later ones would wait behind the gap.
  let nonce = 0
  async function call(to: Address, data: Hex) {
    const {hash} = await submitTx(openapi, account, {to, data, nonce: nonce++})
    await node.waitForTransactionReceipt({hash})
    return hash
  }
  return {address: account.address, call}
}

const approve = (spender: Address, amount: bigint) =>
  encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [spender, amount]})
const approveAll = (spender: Address) =>
  encodeFunctionData({abi: erc721Abi, functionName: 'setApprovalForAll', args: [spender, true]})

it('fills the cache with approvals, scams and the names that their rows need', async () => {
  const {address, call} = await newOwner()
  // PUSD has six decimals, so 5,000,000 units are the 5 that the row shows below.
  const ofToken = await call(CONTRACTS.dollar, approve(CONTRACTS.exchange, 5_000_000n))
  const ofCollection = await call(CONTRACTS.art, approveAll(PLACED.Drainer))
  await syncSingleAddress(address)

  const rows = await HistoryItemEntity.getAllHistoryItem(address)
  const rowOf = (hash: string) => rows.find(row => row.txHash === hash)
  const store = getDefaultStore()
  const symbolOf = (hash: string) => store.get(tokenDictAtom)[`eth_token:${rowOf(hash)?.token_approve_id}`]?.symbol
  expect(rowOf(ofToken)).toMatchObject({cate_id: 'approve', token_approve_value: 5})
  expect([symbolOf(ofToken), symbolOf(ofCollection)]).toEqual(['PUSD', 'Play Art'])
  expect(store.get(projectDictAtom)[rowOf(ofToken)?.project_id ?? '']?.name).toBe('Play Exchange')
  // Exactly one scam row on each chain. Sorted, because the order of the rows does not matter
  // here.
  expect(rows.flatMap(row => (row.is_scam ? row.chain : [])).sort()).toEqual(['bsc', 'eth'])
})

it('counts the approvals that still hold, and the risky ones among them', async () => {
  const {address, call} = await newOwner()
  await call(CONTRACTS.dollar, approve(CONTRACTS.exchange, 1n))
  await call(CONTRACTS.dollar, approve(PARTIES.scammer, 1n))
  await call(CONTRACTS.leaf, approve(PLACED.Drainer, 1n))
  // An allowance of zero takes back the one before, so LEAF drops out of every count. What holds
  // is PUSD for the exchange, PUSD for the scammer and the art for the drainer.
  await call(CONTRACTS.leaf, approve(PLACED.Drainer, 0n))
  await call(CONTRACTS.art, approveAll(PLACED.Drainer))

  expect(await openapi.approvalStatus(address)).toEqual([
    {id: 'eth', token_approval_danger_cnt: 1, nft_approval_danger_cnt: 1},
    {id: 'bsc', token_approval_danger_cnt: 0, nft_approval_danger_cnt: 0},
  ])
  // Counts assets, not approvals: three approvals hold, but on two contracts, PUSD and the art.
  expect(await openapi.getApprovalCount(address)).toEqual({total_asset_cnt: 2})
})

it('lists an allowance of Permit2 until it has expired', async () => {
  const {address, call} = await newOwner()
  const allow = (spender: Address, expiration: number) =>
    encodeFunctionData({
      abi: permit2Abi,
      functionName: 'approve',
      args: [CONTRACTS.dollar, spender, 2_500_000n, expiration],
    })
  // Expirations are Unix seconds: 2 ** 40 lies many thousands of years ahead, while 1 is a second
  // into 1970 and long past.
  await call(PLACED.Permit2, allow(CONTRACTS.exchange, 2 ** 40))
  await call(PLACED.Permit2, allow(PLACED.Drainer, 1))

  // `toMatchObject` compares the lengths of arrays too, so this also proves that the drainer's
  // expired allowance is left out.
  expect(await openapi.tokenAuthorizedList(address, 'eth', {restfulPrefix: 'v2'})).toMatchObject([
    {symbol: 'PUSD', spenders: [{id: CONTRACTS.exchange, value: 2.5, permit2_id: PLACED.Permit2}]},
  ])
})
