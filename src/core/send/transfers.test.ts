/*
 * Tests how a coin transfer gets its gas limit, how much Max leaves for the fee, and when a token
 * is refused for a recipient. Calls to the node and to the rollup's fee oracle are replaced with
 * fixed answers, so the expected amounts can be worked out by hand.
 */
import {beforeEach, expect, it, vi} from 'vitest'
import {customRPCService} from '@/core/container'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {alice} from '@/core/provider/testRequests'
import {buildSendTokenTx} from './tokenTransfer'
import {computeMaxAmount} from './transferGas'
import {unsupportedReason} from './unsupportedReason'

vi.mock('@/core/provider/inApp/requestETHRpc')

const to = '0x00000000000000000000000000000000000f00d5'
const GWEI = 1e9
/**
 * 10^18 wei, one whole coin at 18 decimals.
 */
const ONE_COIN = '0xde0b6b3a7640000'

const node = vi.mocked(requestETHRpc)
const oracle = vi.spyOn(customRPCService, 'defaultEthRPC')

/** A method without an answer fails. */
function nodeAnswers(answers: Record<string, string | undefined>) {
  // The rejection exercises `askNode`, which reports it and goes on with undefined.
  node.mockImplementation(async ({method}) => answers[method] ?? Promise.reject(new Error('down')))
}

beforeEach(() => {
  // Set anew before each test, because the last Max test replaces the answer. 10^12 wei is the
  // rollup's fee for Ethereum.
  oracle.mockResolvedValue(`0x${(1e12).toString(16)}`)
})

// A plain recipient on Ethereum gets the fixed 21000. Arbitrum takes the estimate times 1.5:
// 0x186a0 is 100000 and gives 150000, and without an estimate 21000 gives 31500. If the code can't
// be read, Ethereum still gets 21000 while Arbitrum leaves the limit to the approval.
it.each([
  {chain: CHAINS.ETH, code: '0x', gas: 21_000},
  {chain: CHAINS.ETH, code: '0x6080', gas: undefined},
  {chain: CHAINS.ETH, code: undefined, gas: 21_000},
  {chain: CHAINS.ARBITRUM, code: '0x', estimate: '0x186a0', gas: 150_000},
  {chain: CHAINS.ARBITRUM, code: '0x', gas: 31_500},
  {chain: CHAINS.ARBITRUM, code: undefined, gas: undefined},
])('a coin on $chain.name to code $code carries the gas limit $gas', async ({chain, code, estimate, gas}) => {
  nodeAnswers({eth_getCode: code, eth_estimateGas: estimate})
  // The amount ends in a bare point, as it can while being typed, and must still count as one
  // coin.
  const tx = await buildSendTokenTx(alice, {chain, to, tokenId: chain.nativeTokenAddress, decimals: 18, amount: '1.'})
  expect(tx).toMatchObject({to, value: ONE_COIN, chainId: chain.id})
  // An absent limit has to stay undefined; `Number` would turn it into NaN.
  expect(tx.gas && Number(tx.gas)).toBe(gas)
})

// The reserve is used only if it covers the need: 0x7530 is 30000 and fits, 0xafc9 is 45001 and is
// one unit too many. A failed estimate proves nothing, so no limit is set either.
it.each([
  {estimate: '0x7530', gas: 45_000},
  {estimate: '0xafc9', gas: undefined},
  {estimate: undefined, gas: undefined},
])('Max to a contract that needs $estimate of a reserve of 45000 carries the limit $gas', async ({estimate, gas}) => {
  nodeAnswers({eth_getCode: '0x6080', eth_estimateGas: estimate})
  const max = {amount: '1', reserve: {gasPrice: GWEI, gasLimit: 45_000}}
  const tx = await buildSendTokenTx(alice, {chain: CHAINS.ETH, to, tokenId: 'eth', decimals: 18, ...max})
  expect(tx.gas && Number(tx.gas)).toBe(gas)
  // The estimate must be made with the real amount, since what a contract runs can depend on it.
  expect(node.mock.lastCall?.[0]).toMatchObject({method: 'eth_estimateGas', params: [{value: ONE_COIN}]})
})

// At 1 gwei, 21000 gas costs 0.000021 coins. The contract's estimate of 100000 grows to 150000 and
// costs 0.00015. On the rollup, 2.1e13 wei of gas and 1e12 of L1 fee come to 2.31e13, times 1.1 is
// 2.42e13, or 0.0000242 coins.
it.each([
  {name: 'a plain transfer', chain: CHAINS.ETH, amount: '0.999979', gasLimit: 21_000},
  {name: 'what a contract runs', chain: CHAINS.ETH, code: '0x6080', amount: '0.99985', gasLimit: 150_000},
  {name: "a rollup's fee, and a tenth on both", chain: CHAINS.OP, amount: '0.9999758', gasLimit: 21_000},
])('Max leaves $name', async ({chain, code = '0x', amount, gasLimit}) => {
  nodeAnswers({eth_getCode: code, eth_estimateGas: '0x186a0'})
  const max = await computeMaxAmount({account: alice, chain, to}, {rawBalance: ONE_COIN, decimals: 18, gasPrice: GWEI})
  expect(max).toEqual({amount, reserve: {gasPrice: GWEI, gasLimit}})
})

it('Max is nothing when the fee takes more than the balance, and unknown without the fee of a rollup', async () => {
  nodeAnswers({eth_getCode: '0x'})
  const parties = {account: alice, chain: CHAINS.OP, to}
  // A balance of 16 wei, far below the fee, so the rest is negative and no reserve is returned.
  const query = {rawBalance: '0x10', decimals: 18, gasPrice: GWEI}
  expect(await computeMaxAmount(parties, query)).toEqual({amount: '0'})
  // An empty answer from the oracle must fail the whole computation; a Max without that fee would
  // promise too much.
  oracle.mockResolvedValue('0x')
  await expect(computeMaxAmount(parties, query)).rejects.toThrow('L1 fee')
})

const label = {name: '', logo_url: ''}
const cex = {...label, id: 'Binance', is_deposit: true}
const safe = {multisig: {...label, id: 'safe'}}

// The order of the checks shows in the mixed cases: an exchange that lists the token settles it
// despite the Safe on another chain, and a Safe on bsc alone is reported although a contract
// exists on eth too.
it.each<{recipient: Parameters<typeof unsupportedReason>[1]; cex_ids?: string[]; reason: string | undefined}>([
  {recipient: {cex, contract: {bsc: safe}}, cex_ids: ['binance'], reason: undefined},
  {recipient: {cex}, reason: 'noSupprotTokenForDex'},
  {recipient: {contract: {bsc: safe, eth: {}}}, reason: 'noSupprotTokenForSafe'},
  {recipient: {contract: {bsc: {}}}, reason: 'noSupportTokenForChain'},
  {recipient: {contract: {eth: safe, bsc: {}}}, reason: undefined},
])('a token on Ethereum for $recipient: $reason', ({recipient, cex_ids, reason}) => {
  expect(unsupportedReason({chain: 'eth', cex_ids}, recipient)).toBe(reason && `page.sendToken.${reason}`)
})
