/*
 * Checks that reads of the API client refuse damaged replies and tolerate gaps in fields that do
 * not matter. A local network gives real answers, and an adapter between it and the client changes
 * each one before the client reads it. The table of reads names the fields that each read cannot
 * do without, and every one of them is spoilt in every way that `SPOILS` knows. The later tests
 * cover the opposite case, where a default or a shorter list has to come out instead of a failure.
 * The network is shared by all tests, while each client is made for one kind of change.
 */
import {afterAll, beforeAll, describe, expect, it} from 'vitest'
import {CONTRACTS} from '../../../../../local-network/chain/operator'
import {startLocalNetwork} from '../../../../../local-network/startLocalNetwork'
import {distort, SPOILS, type Spoil} from '../../../../../local-network/testing/distort'
import {OpenApiService} from '../OpenApiService'
import {SignApiPlugin} from '../SignApiPlugin'

const OWNER = '0x1111111111111111111111111111111111111111'
/**
 * Call data of a token transfer: the selector, then two words of 64 hex digits. The recipient is
 * `22` twenty times, which is 40 digits padded to 64, and the amount is 1.
 */
const TRANSFER = `0xa9059cbb${'22'.repeat(20).padStart(64, '0')}${'1'.padStart(64, '0')}`
const tx = {chainId: 1, from: OWNER, to: CONTRACTS.dollar, data: TRANSFER, value: '0x0', nonce: '0x0'}
const origin = 'https://shop.example'
const spoils = Object.keys(SPOILS) as Spoil[]

let network: Awaited<ReturnType<typeof startLocalNetwork>>
beforeAll(async () => {
  // Clients take `network.apiUrl` when they are made, so none can be made before this has
  // finished.
  network = await startLocalNetwork({port: 0})
  // An unchanged answer has to be readable first. If it is not, the hook fails and no test runs
  // against a broken setup.
  await clientWith(answer => answer).getTotalBalanceV2({address: OWNER})
})
afterAll(() => network.stop())

/** The local network's real answers reach it changed. */
function clientWith(change: (answer: unknown) => unknown) {
  // `Response.json` builds a fresh reply with status 200, so the tests exercise the reading of the
  // body and not the handling of HTTP errors.
  const adapter = async (url: string, init: RequestInit) => Response.json(change(await (await fetch(url, init)).json()))
  const client = new OpenApiService({store: {host: network.apiUrl}, plugin: SignApiPlugin, adapter})
  client.initSync()
  return client
}

/**
 * Fields are picked by name alone, so `id` is not tied to one place in the answer.
 */
const spoiling = (spoil: Spoil, ...names: string[]) =>
  clientWith(answer => distort(answer, spoil, name => names.includes(name)))

/**
 * `needs` holds fields that must fail the read when spoilt. A field with a default does not belong
 * here.
 */
const READS: {name: string; read: (api: OpenApiService) => Promise<unknown>; needs: string[]}[] = [
  {name: 'a total', read: api => api.getTotalBalanceV2({address: OWNER}), needs: ['total_usd_value', 'usd_value']},
  {name: 'tokens', read: api => api.listToken(OWNER, 'eth', true), needs: ['id', 'chain', 'amount']},
  {name: 'one token', read: api => api.getToken(OWNER, 'eth', 'eth'), needs: ['decimals', 'raw_amount_hex_str']},
  {name: 'positions', read: api => api.getComplexProtocolList(OWNER), needs: ['pool', 'net_usd_value', 'amount']},
  {name: 'NFTs', read: api => api.listNFT(OWNER), needs: ['contract_id', 'inner_id']},
  {name: 'the history', read: api => api.getAllTxHistory({id: OWNER}, {retryDelay: 1}), needs: ['id', 'time_at']},
  {name: 'gas prices', read: api => api.gasMarketV2({chainId: 'eth'}), needs: ['price']},
  {name: 'a blocked address', read: api => api.isBlockedAddress(OWNER), needs: ['is_blocked']},
  {name: 'a simulation', read: api => api.preExecTx({tx, origin, address: OWNER}), needs: ['success', 'amount']},
  {name: 'an action', read: api => api.parseTx({chainId: 'eth', tx, origin, addr: OWNER}), needs: ['to', 'amount']},
  {name: 'a node', read: api => api.ethRpc('eth', {method: 'eth_blockNumber', params: []}), needs: ['result']},
  {
    name: 'buyers',
    read: api => api.getCopyTradingRecentBuyListV2({chain_id: 'eth', token_id: CONTRACTS.leaf, limit: 5, cursor: ''}),
    needs: ['buy_usd_value', 'pnl_usd_value'],
  },
]

describe.each(READS)('the read of $name', ({read, needs}) => {
  // Only the kind is compared, so the wording of a misfit can change freely.
  const DAMAGED = {kind: 'damaged'}

  it('passes the real answer, and fails on what is no answer at all', async () => {
    await read(clientWith(answer => answer))
    // `[null]` is a proper list, so for reads of lists it tests the check of the entries rather
    // than that of the list. The body is passed as the message, to tell which one got through.
    for (const body of [null, 'Please sign in', 7, [null]])
      await expect(read(clientWith(() => body)), JSON.stringify(body)).rejects.toMatchObject(DAMAGED)
  })

  it.each(needs)('fails when %s is missing, null or of another type', async name => {
    // Each spoil gets its own client, and its name is the message when a read wrongly succeeds.
    for (const spoil of spoils) await expect(read(spoiling(spoil, name)), spoil).rejects.toMatchObject(DAMAGED)
  })
})

it.each<{name: string; read: (api: OpenApiService) => Promise<unknown[]>; lacks: string}>([
  {name: 'gas level', read: api => api.gasMarketV2({chainId: 'eth'}), lacks: 'price'},
  {name: 'bridge aggregator', read: api => api.getBridgeAggregatorList(), lacks: 'id'},
  {name: 'token to deposit', read: api => api.getGasAccountTokenList(OWNER), lacks: 'decimals'},
])('a $name without its $lacks does not take the others with it', async ({read, lacks}) => {
  const damaged = (answer: unknown) => distort(answer, 'null', name => name === lacks)
  const whole = await read(clientWith(answer => answer))
  // The list holds every entry twice, first damaged and then whole. With three entries, six go in
  // and three must come out, as many as from the real answer.
  const mixed = clientWith(answer => [damaged(answer), answer].flat())
  expect(await read(mixed)).toHaveLength(whole.length)
})

it('a list of fake sites may not know a site, but has to say so', async () => {
  const isScam = (body: object) => clientWith(() => body).getOriginIsScam(origin, 'ferno')
  // Null is a valid answer that means unknown. A missing field or a text in place of the flag is a
  // damaged one.
  expect(await isScam({is_scam: null})).toEqual({is_scam: null})
  for (const body of [{}, {is_scam: 'no'}]) await expect(isScam(body)).rejects.toMatchObject({kind: 'damaged'})
})

it.each(spoils)('a token whose name and picture are %s stays in its list', async spoil => {
  const [coin] = await spoiling(spoil, 'name', 'logo_url', 'price_24h_change').listToken(OWNER, 'eth')
  expect(coin).toMatchObject({id: 'eth', name: '', logo_url: '', amount: 10})
  // Both null and undefined count as no price change.
  expect(coin?.price_24h_change ?? undefined).toBeUndefined()
})

it.each(['missing', 'null'] as const)('a list keeps an entry whose optional fields are %s', async spoil => {
  const names = ['price', 'is_core', 'decimals', 'symbol', 'sends', 'status', 'chain_list', 'apps']
  const optional = spoiling(spoil, ...names)
  const [coin] = await optional.listToken(OWNER, 'eth')
  expect(coin).toMatchObject({id: 'eth', price: 0, decimals: 18, symbol: '', amount: 10})
  const {history_list} = await optional.getAllTxHistory({id: OWNER}, {retryDelay: 1})
  // A transaction without a status counts as 1, and missing `sends` become an empty list.
  expect(history_list[0]).toMatchObject({sends: [], tx: {status: 1}})
  expect(await optional.getTotalBalanceV2({address: OWNER})).toMatchObject({chain_list: []})
  expect(await optional.getAppChainList(OWNER)).toEqual({apps: []})
  // A form works out what leaves the wallet with the decimals.
  await expect(optional.getToken(OWNER, 'eth', 'eth')).rejects.toMatchObject({kind: 'damaged'})
})

// Each claim breaks one rule of `decimals`: 1e6 is above 255, -1e6 is below zero, and 1.5 is not
// whole.
it.each([1e6, -1e6, 1.5])('a token that claims %d decimals stays in its lists, and no form takes it', async claim => {
  // The reviver sees every key at any depth, so all tokens in the answer make the claim.
  const claiming = clientWith(answer =>
    JSON.parse(JSON.stringify(answer), (name, value) => (name === 'decimals' ? claim : value)),
  )
  // The same claim falls back to 18 in a list and to 0 in the history, where the entry may be an
  // NFT.
  expect((await claiming.listToken(OWNER, 'eth'))[0]).toMatchObject({id: 'eth', decimals: 18, amount: 10})
  const {token_uuid_dict} = await claiming.getAllTxHistory({id: OWNER}, {retryDelay: 1})
  expect(Object.values(token_uuid_dict)[0]).toMatchObject({decimals: 0})
  await expect(claiming.getToken(OWNER, 'eth', CONTRACTS.dollar)).rejects.toMatchObject({kind: 'damaged'})
  await expect(claiming.preExecTx({tx, origin, address: OWNER})).rejects.toMatchObject({kind: 'damaged'})
})

// Counterpart of the test with missing and null fields: those get a default, but a value of the
// wrong type must not be mistaken for an absent one.
it.each(['price', 'sends'])('a list fails when the %s of its entries makes no sense', async name => {
  const spoilt = spoiling('of another type', name)
  const read = name === 'price' ? spoilt.listToken(OWNER, 'eth') : spoilt.getAllTxHistory({id: OWNER}, {retryDelay: 1})
  await expect(read).rejects.toMatchObject({kind: 'damaged'})
})
