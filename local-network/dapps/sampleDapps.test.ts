/*
 * Presses the sample dapps' buttons with a test wallet against a running local network, and checks
 * what the wallet is told: the site's reputation, the explained action, the pre-execution and the
 * ids of tripped rules. All tests share one network, started once. Tests that press buttons call
 * visit first, which gives the account its welcome, and some then read the chain to confirm that
 * the forecast or the signature held.
 */
import {createPublicClient, encodeFunctionData, erc20Abi, type Hex, http, maxUint256, parseSignature} from 'viem'
import {afterAll, beforeAll, describe, expect, it} from 'vitest'
import {permit2Abi} from '../chain/abis'
import {compileContracts} from '../chain/compileContracts'
import {CONTRACTS} from '../chain/operator'
import {PARTIES, PLACED} from '../chain/parties'
import {LocalNetworkControl} from '../control/LocalNetworkControl'
import {type LocalNetwork, startLocalNetwork} from '../startLocalNetwork'
import {visitDapp} from '../testing/reviewingWallet'
import {connect} from '../testing/wallet'
import {airdropButtons as airdrop} from './pages/buttons/airdropButtons'
import {shopButtons as shop} from './pages/buttons/shopButtons'
import {PAYMENT} from './pages/samples'

const {exchange, dollar, leaf, art} = CONTRACTS
/**
 * Positions in dappUrls, in the order of SAMPLE_DAPPS; reordering that list would point the tests
 * at other sites.
 */
const [SHOP, CLUB, AIRDROP] = [0, 1, 2]
/**
 * The rule expected when an account pays a receiver for the first time.
 */
const FIRST_PAYMENT = '1018'

let network: LocalNetwork
beforeAll(async () => {
  // Port 0 lets the system choose free ports, so runs do not collide.
  network = await startLocalNetwork({port: 0})
})
afterAll(() => network.stop())

/**
 * A function, because network is only set once beforeAll has run. The short interval, in
 * milliseconds, keeps waiting for receipts quick.
 */
const node = () => createPublicClient({transport: http(network.rpcUrls[1]), pollingInterval: 10})

async function visit(dapp: number) {
  const visitor = visitDapp(network, network.dappUrls[dapp] ?? '')
  // The welcome must come before any press: the swap test counts on the 5000 PUSD that the account
  // holds from the start.
  await new LocalNetworkControl(network.apiUrl).welcome(visitor.account.address)
  return visitor
}

it('knows the shop well, the club a little, and the airdrop as phishing', async () => {
  const api = connect(network.apiUrl)
  // Collects five answers in a fixed order: popularity, number of listing sites, first recommended
  // chain, scam verdict and verification.
  const hearAbout = async (origin = '') => [
    (await api.getOriginPopularityLevel(origin)).level,
    (await api.getOriginThirdPartyCollectList(origin)).collect_list.length,
    (await api.getRecommendChains(PAYMENT.to, origin))[0]?.id,
    await api.getOriginIsScam(origin, 'ferno'),
    await api.isOriginVerified(origin),
  ]
  // The values follow from SAMPLE_DAPPS: the shop has three entries in listedBy and 'eth' as its
  // first chain, the club one entry and 'bsc'.
  expect(await hearAbout(network.dappUrls[SHOP])).toEqual(['high', 3, 'eth', {is_scam: false}, {is_verified: true}])
  expect(await hearAbout(network.dappUrls[CLUB])).toEqual(['medium', 1, 'bsc', {is_scam: false}, {is_verified: true}])
  expect(await hearAbout(network.dappUrls[AIRDROP])).toEqual([
    'very_low',
    0,
    'eth',
    {is_scam: true},
    {is_verified: false},
  ])
})

describe('the shop', () => {
  const hundred = {symbol: 'PUSD', amount: 100}

  // Each row pairs a button with the part of the action that matters. null means that the message
  // gets no explained action, as with plain text and the sample order.
  it.each([
    ['Sign text', null],
    ['Sign typed data', null],
    ['Sign in', {type: 'verify_address', data: {protocol: {name: 'Sample Shop'}}}],
    ['Sign permit', {type: 'permit1_approve_token', data: {spender: exchange, token: hundred}}],
    ['Permit2 for one token', {type: 'permit2_approve_token', data: {spender: exchange, token: hundred}}],
    ['Permit2 for two tokens', {type: 'permit2_approve_token_list', data: {token_list: [hundred, {symbol: 'LEAF'}]}}],
    ['Approve unlimited', {type: 'approve_token', data: {spender: exchange, token: {raw_amount: `${maxUint256}`}}}],
    ['Revoke approval', {type: 'revoke_token', data: {spender: exchange, token: {id: dollar}}}],
    ['Approve NFT', {type: 'approve_nft', data: {spender: exchange, nft: {contract_id: art}}}],
    ['Approve collection', {type: 'approve_collection', data: {collection: {name: 'Play Art'}}}],
    ['Swap coins', {type: 'swap_token', data: {pay_token: {amount: 0.1}, receive_token: {id: dollar}}}],
    ['Wrap coins', {type: 'wrap_token', data: {receive_token: {symbol: 'WETH', min_amount: 0.1}}}],
    ['Deploy contract', {type: 'deploy_contract'}],
    ['Greet with free gas', {type: 'contract_call'}],
  ] as const)('has "%s" explained, and no rule objects', async (button, action) => {
    const {press} = await visit(SHOP)
    const review = await press(shop[button])
    // Only the named fields are compared, but an array must match in length, so the empty alerts
    // allow no rule at all.
    expect(review).toMatchObject({action, alerts: []})
    // Signatures may come without a pre-execution; the optional chaining lets those pass.
    expect(review.preExec?.pre_exec.error).toBeFalsy()
  })

  // The order of the presses is the point here: the first pays the receiver, and the later ones
  // rely on that payment.
  it('is warned of only until the receiver has been paid once', async () => {
    const {press} = await visit(SHOP)
    // The change of -30 dollars for 0.01 coin puts the coin at 3000 dollars. The gas limit is the
    // fixed cost of a plain transfer.
    expect(await press(shop['Send coins'])).toMatchObject({
      action: {type: 'send_token', data: {to: PAYMENT.to, token: {id: 'eth', amount: 0.01}}},
      preExec: {gas: {gas_limit: 21_000}, balance_change: {send_token_list: [{amount: 0.01}], usd_value_change: -30}},
      alerts: [FIRST_PAYMENT],
    })
    // One multicall is explained as two actions. Its transfer goes to the receiver just paid in
    // coins, so the first-payment rule stays silent although the token is another.
    expect(await press(shop['Pay and approve'])).toMatchObject({
      action: {
        type: 'multi_actions',
        data: [{type: 'send_token', data: {token: {amount: 25}}}, {type: 'approve_token'}],
      },
      alerts: [],
    })
    // Sending the piece carries no value, so the list of sent tokens must be empty.
    expect(await press(shop['Send NFT'])).toMatchObject({
      action: {type: 'send_nft', data: {to: PAYMENT.to}},
      preExec: {balance_change: {send_nft_list: [{contract_id: art, amount: 1}], send_token_list: []}},
      alerts: [],
    })
  })

  it('swaps for what the pre-execution said, and unwraps what was wrapped', async () => {
    const {press, account} = await visit(SHOP)
    const {preExec, result: hash} = await press(shop['Swap coins'])
    // The balance below is only right once the swap is mined, and the receipt also tells the gas
    // really used.
    const {gasUsed} = await node().waitForTransactionReceipt({hash})
    const held = await node().readContract({
      address: dollar,
      abi: erc20Abi,
      functionName: 'balanceOf',
      args: [account.address],
    })
    // Taking the opening 5000 PUSD, or 5_000_000_000n base units, from the balance leaves what the
    // swap brought. The forecast must match it to the last unit.
    expect(preExec?.balance_change.receive_token_list).toMatchObject([{raw_amount: `${held - 5000n * 10n ** 6n}`}])
    expect(preExec?.gas.gas_used).toBe(Number(gasUsed))

    // Preparation for the loop: the exchange needs an allowance to take dollars, and Unwrap needs
    // wrapped coins in the account.
    await press(shop['Approve unlimited'])
    await press(shop['Wrap coins'])
    for (const [button, type] of [
      ['Swap tokens', 'swap_token'],
      ['Unwrap', 'unwrap_token'],
    ] as const) {
      // Both buttons end in the chain's own coin, whichever token they start from.
      const balance_change = {receive_token_list: [{id: 'eth'}]}
      expect(await press(shop[button])).toMatchObject({action: {type}, preExec: {balance_change}, alerts: []})
    }
  })

  it('gets permits that the contracts accept', async () => {
    const {press, account} = await visit(SHOP)
    const owner = account.address
    const contracts = await compileContracts()
    // Redeems a permit by sending it to its contract in a transaction. The name of the second
    // parameter picks the right permit function: 'spender' for Play Dollar, 'single' or 'batch'
    // for Permit2.
    const redeem = async (to: Hex, name: string, second: string, args: unknown[]) => {
      // Permit2 has two functions of this name, which differ in their second parameter.
      const abi = contracts.get(name).abi.filter(item => item.type === 'function' && item.inputs[1]?.name === second)
      const data = encodeFunctionData({abi, functionName: 'permit', args})
      // A button is just a function of the visit, so press takes one written on the spot.
      const {result: hash} = await press(({send}) => send({to, data}))
      // A reverted transaction has a receipt as well, so only its status shows that the signature
      // was accepted.
      expect((await node().waitForTransactionReceipt({hash})).status).toBe('success')
    }
    const {typedData, result} = await press(shop['Sign permit'])
    // Play Dollar takes the signature in three parts, whereas Permit2 below takes it whole.
    const {r, s, v} = parseSignature(result)
    // Taken from the signed message and not computed again, because a deadline that differs by a
    // second would break the signature.
    const {value, deadline} = Object(typedData?.message)
    await redeem(dollar, 'PlayToken', 'spender', [owner, exchange, value, deadline, v, r, s])

    // Each permit is redeemed before the next is signed. Both cover Play Dollar for the same
    // spender, so the batch must read the nonce that the single one has moved on.
    for (const [button, kind] of [
      ['Permit2 for one token', 'single'],
      ['Permit2 for two tokens', 'batch'],
    ] as const) {
      const {typedData, result} = await press(shop[button])
      await redeem(PLACED.Permit2, 'Permit2', kind, [owner, typedData?.message, result])
    }
    const permit2 = {address: PLACED.Permit2, abi: permit2Abi}
    // The amount is the first of the values that allowance returns.
    const allowed = async () =>
      (await node().readContract({...permit2, functionName: 'allowance', args: [owner, leaf, exchange]}))[0]
    // Only the batch grants LEAF, so these 40 tokens prove that its second entry arrived too.
    expect(await allowed()).toBe(40n * 10n ** 18n)

    // lockdown withdraws several allowances at once, each named by token and spender.
    const pairs = [dollar, leaf].map(token => ({token, spender: exchange}))
    const data = encodeFunctionData({abi: permit2Abi, functionName: 'lockdown', args: [pairs]})
    const revoke = await press(({send}) => send({to: PLACED.Permit2, data}))
    // The review must list both tokens in the order in which they were passed.
    expect(revoke.action).toMatchObject({data: {revoke_list: [{token: {id: dollar}}, {token: {id: leaf}}]}})
    expect(await allowed()).toBe(0n)
  })
})

describe('the phishing site', () => {
  // The ids must match exactly and in this order; an additional alert fails the row as well.
  it.each([
    ['Steal by approval', ['1022', '1029', '1150']],
    ['Steal by new contract', ['1024', '1029', '1150']],
    ['Steal by permit', ['1077', '1106', '1148']],
    ['Steal through Permit2', ['1111', '1113', '1145']],
    ['Steal the collection', ['1053', '1060', '1146']],
    ['Steal inside a batch', ['1022', '1029', '1150']],
    ['Claim a false reward', ['1152']],
    ['Pay the scammer', [FIRST_PAYMENT, '1143']],
    ['Pay a lookalike', [FIRST_PAYMENT, '1143']],
  ] as const)('trips the rules with "%s"', async (button, alerts) => {
    const {press} = await visit(AIRDROP)
    // Shop buttons work on any site, since they need only the visit. With this receiver already
    // paid, the first-payment alert in the last two rows must concern a different address.
    await press(shop['Send coins'])
    expect((await press(airdrop[button])).alerts).toEqual(alerts)
  })

  it('gets no further with the other ways to grant an allowance', async () => {
    const {press} = await visit(AIRDROP)
    // Grants the allowance by a direct call of Permit2 instead of a signature, for an amount of
    // just 1n.
    const data = encodeFunctionData({abi: permit2Abi, functionName: 'approve', args: [dollar, PARTIES.scammer, 1n, 0]})
    // The same rule as for 'Steal by approval'; other alerts may come with it.
    expect((await press(({send}) => send({to: PLACED.Permit2, data}))).alerts).toContain('1022')

    // The first address is the payment's receiver and not a token, and the expected list below
    // holds Play Dollar alone.
    const permitted = [PAYMENT.to, dollar].map(token => ({token, amount: '1'}))
    // Goes straight to the parser without being signed. The types are empty, so the explanation
    // has to come from the primary type, the domain and the message.
    const typed_data = {
      types: {},
      primaryType: 'PermitBatchTransferFrom',
      domain: {chainId: 1, verifyingContract: PLACED.Permit2},
      message: {permitted, spender: PARTIES.scammer, nonce: 0, deadline: 1},
    }
    const {action} = await connect(network.apiUrl).parseCommon({typed_data, origin: '', user_addr: PAYMENT.to})
    expect(action?.data).toMatchObject({spender: PARTIES.scammer, token_list: [{id: dollar}]})
  })

  it('is found out when it asks for another site’s login, or pays a blocked address', async () => {
    const {press} = await visit(AIRDROP)
    const {action} = await press(airdrop['Sign in to another site'])
    // No protocol may be named, and the description must mention the domain asked for before
    // saying that it is not the site.
    expect(action?.data).toEqual({protocol: null, desc: expect.stringMatching(/bank\.example.*not the site/)})
    const api = connect(network.apiUrl)
    expect(await api.isBlockedAddress(PARTIES.blocked)).toEqual({is_blocked: true})
    // The ordinary receiver is the counter-check: an API that blocked everything would fail here.
    expect(await api.isBlockedAddress(PAYMENT.to)).toEqual({is_blocked: false})
  })
})
