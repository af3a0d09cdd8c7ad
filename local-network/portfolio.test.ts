/*
 * Loads balances, tokens, positions and NFTs through the wallet's own code from one local network
 * and compares them with what was done on its chains. Each test uses new accounts, so no balance
 * carries over, but the answer rules set through control belong to the shared network. A typical
 * test loads, sends transactions that must be mined first, then loads again with force, and reads
 * the result from the default jotai store.
 */
import {getDefaultStore} from 'jotai'
import {createPublicClient, encodeFunctionData, erc20Abi, http, parseAbi, parseEther, parseUnits} from 'viem'
import {afterAll, afterEach, beforeAll, expect, it} from 'vitest'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {abortAllSyncTasks} from '@/core/database/batchSave'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {AssetKind} from '@/core/portfolio/assetKinds'
import {assetAtom} from '@/core/portfolio/multi/assetsMap'
import {checkIsExpireAndUpdate} from '@/core/portfolio/multi/loadAssets'
import {AddressList} from '@/core/portfolio/single/AddressList'
import {isScamHidenToken} from '@/core/portfolio/tokens/lowValueTokens'
import {CONTRACTS} from './chain/operator'
import {LocalNetworkControl} from './control/LocalNetworkControl'
import {type LocalNetwork, startLocalNetwork} from './startLocalNetwork'
import {newAccount, submitTx, type TestAccount, type Wish} from './testing/wallet'

const POSITIONS = parseAbi(['function removeLiquidity(uint256)', 'function close()'])
const store = getDefaultStore()

let network: LocalNetwork
let control: LocalNetworkControl

beforeAll(async () => {
  // Port 0 takes any free port, so a run does not collide with a network on the default one.
  network = await startLocalNetwork({port: 0})
  control = new LocalNetworkControl(network.apiUrl)
  // This must come before the first load, because the loaders send their requests through this
  // shared client.
  openapi.setHostSync(network.apiUrl)
  await startTestCache()
})
// A rule outlives the test that set it, so without this a failure arranged in one test would reach
// the next.
afterEach(() => control.answerAsUsual())
afterAll(() => {
  abortAllSyncTasks()
  return network.stop()
})

/**
 * A failed load does not have to throw: it can show in the status alone, which is why both atoms
 * are returned.
 */
async function load<Kind extends AssetKind>(kind: Kind, {address}: TestAccount, force = false) {
  const list = new AddressList(kind, address)
  await list.load(force)
  return {data: store.get(list.dataAtom), status: store.get(list.statusAtom)}
}

/** The node answers before it has mined. */
async function send(account: TestAccount, wish: Wish) {
  const {hash} = await submitTx(openapi, account, wish)
  // Waits on the node of chain 1, so this helper suits Ethereum transactions only. The short
  // polling interval keeps the tests quick.
  await createPublicClient({transport: http(network.rpcUrls[1]), pollingInterval: 10}).waitForTransactionReceipt({hash})
}

const totalOf = async ({address}: TestAccount) =>
  (await apiBalance.getAddressBalance(address, {force: true})).total_usd_value

/**
 * The amount is in whole dollars: '1200' becomes 1200000000 units at 6 decimals.
 */
const dollarCall = (functionName: 'transfer' | 'approve', to: `0x${string}`, amount: string) => ({
  to: CONTRACTS.dollar,
  data: encodeFunctionData({abi: erc20Abi, functionName, args: [to, parseUnits(amount, 6)]}),
})

it('gives a new address something of every kind, and a total that agrees with it', async () => {
  const account = newAccount()
  const {data: tokens} = await load('tokens', account)
  const {data: projects} = await load('portfolios', account)
  const {data: nfts} = await load('nfts', account)

  expect(
    tokens
      .filter(token => !token._isFold)
      .map(({symbol}) => symbol)
      .join(),
  ).toBe('ETH,BNB,PUSD,PUSD,LEAF,LEAF')
  expect([tokens.filter(token => token._isMiniFold).length, tokens.filter(isScamHidenToken).length]).toEqual([10, 2])
  // Joined texts pin the order too, which falls by net worth from 3000 to 600.
  expect(projects.map(({chain, name, netWorth}) => `${chain} ${name} ${netWorth}`)).toEqual([
    'eth Play Exchange 3000',
    'FERNO_APP_CHAIN_play_markets Play Markets 1000',
    'eth Play Lending 700',
    'bsc Play Lending 700',
    'bsc Play Exchange 600',
  ])
  // Folded tokens count here as well. The projects alone add up to 6000.
  const values = [...tokens.map(token => token._usdValue), ...projects.map(project => project.netWorth)]
  expect(await totalOf(account)).toBeCloseTo(
    values.reduce((sum, value) => sum + value),
    6,
  )

  // Fetches the content, so the media must really be served with the right type and not merely be
  // linked.
  const describeNft = async ({collection, amount, content, _isFold}: (typeof nfts)[number]) =>
    [collection?.name, amount, (await fetch(content)).headers.get('content-type'), _isFold].join(' ')
  expect(await Promise.all(nfts.filter(({chain}) => chain === 'eth').map(describeNft))).toEqual([
    'Play Art 1 image/svg+xml false',
    'Play Items 3 image/svg+xml true',
    'Play Items 1 video/mp4 true',
  ])
})

it('shows a transfer after a forced refresh, at the right addresses only', async () => {
  const accounts = [newAccount(), newAccount(), newAccount()] as const
  const [sender, recipient] = accounts
  const realTimeAddresses = accounts.map(({address}) => address.toLowerCase())
  const readDollars = async (force: boolean) => {
    await checkIsExpireAndUpdate(force, {realTimeAddresses, disableDefi: true, disableNFT: true})
    const lists = realTimeAddresses.map(address => store.get(assetAtom)[address]?.tokens)
    return lists.map(tokens => tokens?.find(({chain, symbol}) => chain === 'eth' && symbol === 'PUSD')?.amount)
  }
  expect(await readDollars(false)).toEqual([5000, 5000, 5000])
  // Taken from the sender alone, yet compared with all three totals below: new accounts start with
  // equal worth.
  const before = await totalOf(sender)

  await send(sender, dollarCall('transfer', recipient.address, '1200'))
  // The transfer is mined by now, but an unforced read still gives the amounts loaded earlier.
  expect(await readDollars(false)).toEqual([5000, 5000, 5000])
  expect(await readDollars(true)).toEqual([3800, 6200, 5000])
  // The sender has also paid a fee of less than a dollar.
  const changes = (await Promise.all(accounts.map(totalOf))).map(total => Math.trunc(total - before))
  // Truncation goes towards zero, so a change of -1200.4 counts as -1200, where rounding down
  // would give -1201.
  expect(changes).toEqual([-1200, 1200, 0])
})

it('keeps the tokens of a chain that fails, and renews the others', async () => {
  const account = newAccount()
  const onBsc = ({data}: Awaited<ReturnType<typeof load<'tokens'>>>) => data.filter(({chain}) => chain === 'bsc')
  const before = await load('tokens', account)
  // Sends all 5000 dollars away, so the Ethereum entry has to vanish if that chain is renewed.
  await send(account, dollarCall('transfer', newAccount().address, '5000'))
  await control.answer({path: '/v1/user/cache_token_list', status: 500})
  // Only this chain's own list fails, so the other chains can still be renewed one by one.
  await control.answer({path: '/v1/user/token_list', chain: 'bsc', status: 500})

  const after = await load('tokens', account, true)
  expect(after.status).toBe('error')
  expect(onBsc(after)).toEqual(onBsc(before))
  // The array must match in length too: one PUSD entry is left, the old one on bsc.
  expect(after.data.filter(({symbol}) => symbol === 'PUSD')).toMatchObject([{chain: 'bsc'}])
  // The rules are lifted here already, since the last load needs normal answers before afterEach
  // runs.
  await control.answerAsUsual()
  expect((await load('tokens', account)).status).toBe('success')
})

it('drops positions that were closed, whose worth is then in the tokens', async () => {
  const account = newAccount()
  await load('portfolios', account)
  const before = await totalOf(account)
  const calls = [
    dollarCall('approve', CONTRACTS.lending, '300'),
    {to: CONTRACTS.lending, data: encodeFunctionData({abi: POSITIONS, functionName: 'close'})},
    {
      to: CONTRACTS.exchange,
      data: encodeFunctionData({abi: POSITIONS, functionName: 'removeLiquidity', args: [parseEther('0.5')]}),
    },
  ]
  // The index can serve as the nonce because the account has sent nothing before. One by one, each
  // call is mined before the next is sent.
  for (const [nonce, call] of calls.entries()) await send(account, {...call, nonce})

  expect((await load('portfolios', account, true)).data.filter(({chain}) => chain === 'eth')).toEqual([])
  // A precision of -1 allows a difference below 5 dollars, which leaves room for the fees.
  expect(await totalOf(account)).toBeCloseTo(before, -1)
})
