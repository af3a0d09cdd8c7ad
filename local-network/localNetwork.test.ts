/*
 * Checks the local network from outside, over HTTP: through the wallet's API client, straight at a
 * chain's node, and through the control that funds addresses, stops mining and overrides answers.
 * One network is started for the whole run, so tests keep apart by making new accounts. The last
 * test starts further networks, because it has to stop them and damage their files.
 */
import {readdir, readFile, rm, truncate} from 'node:fs/promises'
import {join} from 'node:path'
import {fileURLToPath} from 'node:url'
import {createPublicClient, encodeFunctionData, http, parseAbi} from 'viem'
import {privateKeyToAddress} from 'viem/accounts'
import {afterAll, afterEach, beforeAll, describe, expect, it, vi} from 'vitest'
import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import {signRequest} from '@/core/foundation/api/signRequest'
import {CONTRACTS} from './chain/operator'
import {LocalNetworkControl} from './control/LocalNetworkControl'
import {type LocalNetwork, startLocalNetwork} from './startLocalNetwork'
import {connect, newAccount, submitTx, type TestAccount, type Wish} from './testing/wallet'

/**
 * Ether, BNB and LEAF have 18 decimals. PUSD has six, hence the other powers of ten below.
 */
const COIN = 10n ** 18n
const EXCHANGE = parseAbi(['function buyTokens(uint256)', 'function sellTokens(uint256, uint256)'])
const TOKEN = parseAbi(['function approve(address, uint256)'])

let network: LocalNetwork
let control: LocalNetworkControl
let api: OpenApiService

beforeAll(async () => {
  network = await startLocalNetwork({port: 0})
  api = connect(network.apiUrl)
  control = new LocalNetworkControl(network.apiUrl)
})
afterAll(() => network.stop())
// Without this, an override such as the dropped answers for `*` would reach into the next test.
afterEach(() => control.answerAsUsual())

/** The node answers with the hash a moment before it has mined the transaction. */
async function submit(account: TestAccount, wish: Wish) {
  const {hash} = await submitTx(api, account, wish)
  const node = createPublicClient({transport: http(network.rpcUrls[wish.chainId ?? 1])})
  // viem throws while there is no receipt, and `waitFor` tries again until the call succeeds. A
  // refusal by `submitTx` comes earlier and goes straight to the caller.
  await vi.waitFor(() => node.getTransactionReceipt({hash}))
  return hash
}

describe('a wallet', () => {
  it('finds play money once, however many ask for it at the same time', async () => {
    const id = newAccount().address
    // Three requests race for a new address. If each brought its own play money, the totals would
    // differ or exceed `worth`.
    const totals = await Promise.all([1, 2, 3].map(() => api.getTotalBalanceV2({address: id})))
    const tokens = await api.getCachedTokenList(id)
    const worth = expect.closeTo(56_000.388, 6)

    // Leaves out tokens priced under a dollar, so that the rest can be compared as a complete
    // list.
    const aboveDust = tokens.filter(({price}) => price >= 1)
    expect(aboveDust.map(({chain, symbol, raw_amount}) => [chain, symbol, raw_amount])).toEqual(
      ['eth', 'bsc'].flatMap(chain => [
        [chain, chain === 'eth' ? 'ETH' : 'BNB', String(10n * COIN)],
        [chain, 'PUSD', String(5000n * 10n ** 6n)],
        [chain, 'LEAF', String(1000n * COIN)],
      ]),
    )
    expect(totals.map(({total_usd_value}) => total_usd_value)).toEqual([worth, worth, worth])
  })

  it('finds nothing when it comes from the key that the README gives for a purchase', async () => {
    const readme = await readFile(new URL('../README.md', import.meta.url), 'utf8')
    // If the README no longer has this wording, `key` is undefined and the test fails instead of
    // passing on some other address.
    const [, key] = /private key `0x(\w{64})`/.exec(readme) ?? []
    // Any other new address would be given play money when asked about, as the test above shows.
    expect(await api.getCachedTokenList(privateKeyToAddress(`0x${key}`))).toEqual([])
  })

  it('has curves that end at its total and at the prices, and that show a payment', async () => {
    const payer = newAccount()
    const {total_usd_value: total} = await api.getTotalBalanceV2({address: payer.address, isCore: true})
    const before = await api.getNetCurve(payer.address)
    expect(before.at(-1)?.usd_value).toBe(total)
    // The play money's prices rose by one or two per cent.
    expect(total / (before[0]?.usd_value ?? 0)).toBeCloseTo(1.015, 2)

    await submit(payer, {chainId: 1, to: newAccount().address, value: COIN})
    const after = await api.getNetCurve(payer.address)
    // One ether is worth 3000. A precision of -1 allows a difference of 5 dollars, which leaves
    // room for the gas.
    expect(after.at(-1)?.usd_value).toBeCloseTo(total - 3000, -1)
    // The payment happened now, so the start of the curve has to stay where it was, within half a
    // per cent.
    expect((after[0]?.usd_value ?? 0) / (before[0]?.usd_value ?? 0)).toBeCloseTo(1, 2)

    const ether = {chain_id: 'eth', id: 'eth'}
    const day = await api.getTokenPriceCurve({...ether, days: 1})
    // The price rose by 2.1 per cent over the day: 3000 / 1.021 is about 2938.30.
    expect([day[0]?.price, day.at(-1)?.price]).toEqual([expect.closeTo(3000 / 1.021), 3000])
    expect((await api.getTokenDatePrice(ether)).at(-1)?.price).toBe(3000)
  })

  it.each([
    {kind: 'EIP-1559', chainId: 1, legacy: false},
    {kind: 'legacy', chainId: 56, legacy: true},
  ])('sends coins in an $kind transaction, and both sides see it in their history', async ({chainId, legacy}) => {
    const [sender, recipient] = [newAccount(), newAccount().address]
    await control.fund({address: sender.address, amount: 2n * COIN, chainId})
    const hash = await submit(sender, {chainId, legacy, to: recipient, value: COIN})

    const node = createPublicClient({transport: http(network.rpcUrls[chainId])})
    // Asked of the node itself, so that the chain is checked apart from what the API makes of it.
    expect(await node.getBalance({address: recipient})).toBe(COIN)
    const {gasUsed, effectiveGasPrice} = await node.getTransactionReceipt({hash})
    const history = {chain_id: chainId === 1 ? 'eth' : 'bsc', page_count: 10}
    const [sent] = (await api.listTxHisotry({...history, id: sender.address})).history_list
    // viem gives addresses in mixed case, the history in lower case.
    expect(sent).toMatchObject({id: hash, cate_id: 'send', sends: [{amount: 1, to_addr: recipient.toLowerCase()}]})
    // The fee is in whole coins, not wei, hence the division by 1e18.
    expect(sent?.tx?.eth_gas_fee).toBeCloseTo(Number(gasUsed * effectiveGasPrice) / 1e18, 12)
    const received = (await api.listTxHisotry({...history, id: recipient})).history_list
    expect(received).toMatchObject([{id: hash, cate_id: 'receive', receives: [{amount: 1}]}])
  })

  it('trades at the exchange, where coins are paid out by a contract', async () => {
    const trader = newAccount()
    await control.fund({address: trader.address, amount: 2n * COIN})
    const buy = encodeFunctionData({abi: EXCHANGE, functionName: 'buyTokens', args: [0n]})
    // 10 ** 9 units of PUSD are 1000 dollars, the same sum that is sold next. The approval has to
    // be mined before the sale.
    const approve = encodeFunctionData({abi: TOKEN, functionName: 'approve', args: [CONTRACTS.exchange, 10n ** 9n]})
    const sell = encodeFunctionData({abi: EXCHANGE, functionName: 'sellTokens', args: [10n ** 9n, 0n]})
    await submit(trader, {to: CONTRACTS.exchange, value: COIN, data: buy})
    // A new account begins at nonce 0, so the second and third transactions name 1 and 2.
    await submit(trader, {to: CONTRACTS.dollar, data: approve, nonce: 1})
    await submit(trader, {to: CONTRACTS.exchange, data: sell, nonce: 2})

    const {history_list} = await api.getAllTxHistory({id: trader.address, chain_id: 'eth'})
    // The history has the newest first, the reverse of the order of sending.
    const [sold, approved, bought] = history_list
    expect(bought).toMatchObject({sends: [{token_id: 'eth', amount: 1}], receives: [{token_id: CONTRACTS.dollar}]})
    // One ether at 3000, less what the trade costs. Precision 0 allows half a dollar either way.
    expect(bought?.receives[0]?.amount).toBeCloseTo(2990.7, 0)
    expect(approved).toMatchObject({cate_id: 'approve', token_approve: {value: 1000, spender: CONTRACTS.exchange}})
    expect(sold).toMatchObject({sends: [{amount: 1000}], receives: [{token_id: 'eth'}], tx: {name: 'sellTokens'}})
    // 1000 dollars at 3000 are 0.333 ether before costs. The contract pays them in an inner call,
    // so they show neither in the transaction's value nor in a token's event.
    expect(sold?.receives[0]?.amount).toBeCloseTo(0.332, 2)
  })

  it('waits for its transaction while mining is stopped', async () => {
    const sender = newAccount()
    await control.fund({address: sender.address, amount: COIN})
    await control.setMining(false)
    // Not `submit`, which would wait for a receipt that cannot come while mining is stopped.
    const {hash} = await submitTx(api, sender, {to: sender.address})
    const readReceipt = () => api.ethRpc('eth', {method: 'eth_getTransactionReceipt', params: [hash]})
    expect(await readReceipt()).toBeNull()
    expect(await api.getPendingCount(sender.address)).toEqual({total_count: 1})
    // Also needed by the tests that follow, since they share this network.
    await control.setMining(true)
    await vi.waitFor(async () => expect(await readReceipt()).toMatchObject({status: '0x1'}))
  })

  it('hears why a transaction is refused', async () => {
    const [poor, other] = [newAccount(), newAccount()]
    await control.fund({address: poor.address, amount: 1n})
    // One wei covers neither the value nor the gas.
    await expect(submit(poor, {to: other.address, value: COIN})).rejects.toThrow(/insufficient funds/i)
    // Claims the address of `other` but signs with the key of `poor`, so the signer found from the
    // signature is not the sender.
    const forged = {...other, signTransaction: poor.signTransaction}
    await expect(submit(forged, {to: poor.address})).rejects.toThrow(/signature/)
  })
})

describe('the remote API', () => {
  it('answers only what was signed as it arrived', async () => {
    // Signs `signed` but sends `body`. They differ only in the second request below, which must
    // therefore be refused.
    const ask = async (body: object, signed = body) => {
      const {ts, nonce, version, signature} = signRequest({
        method: 'POST',
        url: '/v2/wallet/gas_market',
        params: {...signed},
      })
      const headers = {'x-api-ts': ts, 'x-api-nonce': nonce, 'x-api-ver': version, 'x-api-sign': signature}
      return (
        await fetch(`${network.apiUrl}/v2/wallet/gas_market`, {method: 'POST', headers, body: JSON.stringify(body)})
      ).status
    }
    // `JSON.stringify` drops `undefined` and keeps `null`, so the body arrives without `data`. The
    // signature has to hold all the same.
    const question = {chain_id: 'eth', custom_price: 7, tx: {data: undefined, nonce: null}}
    expect(await ask(question)).toBe(200)
    expect(await ask(question, {...question, chain_id: 'bsc'})).toBe(401)
    expect((await fetch(`${network.apiUrl}/v1/wallet/supported_chains`)).status).toBe(401)
  })

  it('knows no testnets', async () => {
    // The main API would give this new address play money. Here it stays empty.
    const balance = await connect(network.testnetApiUrl).getTotalBalanceV2({address: newAccount().address})
    expect(balance).toEqual({total_usd_value: 0, chain_list: []})
  })

  it('names an unknown path, and what is wrong with an argument', async () => {
    // Sent unsigned, yet the answer is 404 and not 401. `everyCall.test.ts` relies on this
    // difference to find endpoints that do not exist.
    const unknown = await fetch(`${network.apiUrl}/v1/user/horoscope`)
    expect(unknown.status).toBe(404)
    expect((await unknown.json()).error_msg).toContain('/v1/user/horoscope')
    await expect(api.listToken('0x12')).rejects.toThrow(/^id must be an address/)
  })

  it.each(['anvil_setBalance', 'eth_sendTransaction', 'eth_sign'])('keeps the node’s %s to itself', async method => {
    // -32601 is JSON-RPC's code for a method that is not found.
    await expect(api.ethRpc('eth', {method, params: []})).rejects.toMatchObject({code: -32601})
  })

  it('lets a test delay, fail, replace and drop answers', async () => {
    const ping = () => fetch(`${network.apiUrl}/ping`)
    // `times: 1` uses the override up, so the second ping gets the usual answer.
    await control.answer({path: '/ping', status: 502, times: 1})
    expect([(await ping()).status, (await ping()).status]).toEqual([502, 200])
    await control.answer({path: '/ping', body: {changed: true}, delay: 60})
    const start = performance.now()
    expect(await (await ping()).json()).toEqual({changed: true})
    // Ten milliseconds less than the delay, because timers are not exact.
    expect(performance.now() - start).toBeGreaterThan(50)
    await control.answer({path: '*', drop: true})
    await expect(ping()).rejects.toThrow()
  })
})

describe('a sample dapp', () => {
  it('begins with the wallet’s script where it is shown in a frame', async () => {
    const [url = ''] = network.dappUrls
    // Browsers send this header by themselves: `iframe` for a framed page, `document` for one in a
    // tab of its own.
    const page = (dest: string) => fetch(`${url}/any`, {headers: {'sec-fetch-dest': dest}}).then(reply => reply.text())
    const setScript = (origin: string) =>
      fetch(`${url}/page-script`, {method: 'POST', body: 'one()', headers: {origin}})
    expect((await setScript('https://elsewhere.test')).status).toBe(403)
    // Shows that the refused script was not kept either.
    expect(await page('iframe')).not.toContain('/page-script')
    expect((await setScript(network.apiUrl)).status).toBe(200)
    // The script stands directly behind the charset, so it runs before any script that comes later
    // in the page.
    expect(await page('iframe')).toMatch(/<head>\s*<meta charset="utf-8">\s*<script src="\/page-script">/)
    expect(await page('document')).not.toContain('/page-script')
    expect(await (await fetch(`${url}/page-script`)).text()).toBe('one()')
  })
})

describe('start and stop', () => {
  it('takes the next free port, stops whole, and goes on with the chains that it kept', async () => {
    const taken = Number(new URL(network.apiUrl).port)
    const address = newAccount().address
    // The shared network holds this port, so the search has to move up.
    const first = await startLocalNetwork({port: taken, keepChains: true})
    const port = Number(new URL(first.apiUrl).port)
    expect(port).toBeGreaterThan(taken)
    await new LocalNetworkControl(first.apiUrl).fund({address, amount: 5n})
    await first.stop()
    for (const url of [first.apiUrl, ...first.dappUrls]) await expect(fetch(url)).rejects.toThrow()

    // Asks for the same port again, because the kept chains lie in a folder named after it.
    const second = await startLocalNetwork({port, keepChains: true})
    const node = createPublicClient({transport: http(second.rpcUrls[1])})
    expect(await node.getBalance({address})).toBe(5n)
    await new LocalNetworkControl(second.apiUrl).fund({address, amount: 5n})
    // 5 and 5 make 10: the kept balance is added to, not replaced.
    expect(await node.getBalance({address})).toBe(10n)
    await second.stop()

    const folder = fileURLToPath(new URL(`../.local/chains/${port}`, import.meta.url))
    // Cuts every kept file to 1000 bytes, to see that a start survives damaged chains and only
    // warns, twice in all.
    for (const file of await readdir(folder)) await truncate(join(folder, file), 1000)
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
    await (await startLocalNetwork({port, keepChains: true})).stop()
    expect(warn).toHaveBeenCalledTimes(2)
    // Otherwise a later run on this port would find the damaged files.
    await rm(folder, {recursive: true})
  })
})
