/*
 * Checks the API endpoints that a wallet asks around signing, against a real local network that is
 * started once for the whole file. The cases go through the API client as a wallet would, use the
 * control client to prepare accounts, and ask a chain's node where the outcome must be seen on
 * chain. They share one network and its state, so nearly every case makes fresh accounts to stay
 * independent of the others. The last group covers who pays for gas when the sender has no coins.
 */
import {
  concat,
  createPublicClient,
  encodeFunctionData,
  erc20Abi,
  erc1155Abi,
  http,
  pad,
  parseEther,
  toHex,
  zeroAddress,
} from 'viem'
import {afterAll, beforeAll, describe, expect, it} from 'vitest'
import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import {exchangeAbi, guestbookAbi} from '../chain/abis'
import {CUSTOM_CHAIN} from '../chain/catalog'
import {CONTRACTS} from '../chain/operator'
import {PARTIES, PLACED} from '../chain/parties'
import {LocalNetworkControl} from '../control/LocalNetworkControl'
import {approveDollars, dollars, transferDollars} from '../dapps/pages/buttons/calls'
import {safeAbi} from '../safe/safeOnChain'
import {type LocalNetwork, startLocalNetwork} from '../startLocalNetwork'
import {connect, GAS, GAS_PRICE, newAccount, submitTx} from '../testing/wallet'

let network: LocalNetwork
let control: LocalNetworkControl
let api: OpenApiService

// Port 0 lets the system choose a free port, so the addresses are known only after the start. Both
// clients must therefore be made after it.
beforeAll(async () => {
  network = await startLocalNetwork({port: 0})
  api = connect(network.apiUrl)
  control = new LocalNetworkControl(network.apiUrl)
})
afterAll(() => network.stop())

/**
 * The short polling interval keeps the waits for receipts brief.
 */
const nodeOf = (id: number) => createPublicClient({transport: http(network.rpcUrls[id]), pollingInterval: 10})
/**
 * Looks at chain 1 only, so it suits transactions sent there and would wait in vain for one of
 * another chain.
 */
const statusOf = async ({hash}: {hash: `0x${string}`}) => (await nodeOf(1).waitForTransactionReceipt({hash})).status

it('lists a network that it does not serve, whose node has play money and a token', async () => {
  const {chain_list} = await api.searchChainList({start: 0, limit: 50, q: 'play'})
  expect(chain_list).toMatchObject([{chain_id: CUSTOM_CHAIN.id, rpc: network.rpcUrls[CUSTOM_CHAIN.id]}])
  // The custom chain must be missing here: it can be found by search, but the API does not serve
  // it.
  expect(await api.getSupportedChains()).toMatchObject([{id: 'eth'}, {id: 'bsc'}])

  const node = nodeOf(CUSTOM_CHAIN.id)
  // Nobody funds this address. A fresh one is expected to hold 5000 dollars already.
  const owner = newAccount().address
  const held = node.readContract({address: CONTRACTS.dollar, abi: erc20Abi, functionName: 'balanceOf', args: [owner]})
  expect(await Promise.all([node.getChainId(), held])).toEqual([CUSTOM_CHAIN.id, dollars('5000')])
})

describe('what is known', () => {
  it('about an exchange’s addresses, and which tokens it takes', async () => {
    // Takes the first exchange because findExchange assigns both sample addresses to that one.
    const [{id = ''} = {}] = await api.getCexSupportList()
    expect((await api.addrDesc(PARTIES.exchangeDeposit)).desc.cex).toMatchObject({id, is_deposit: true})
    expect((await api.addrDesc(PARTIES.exchangeWallet)).desc.cex).toMatchObject({id, is_deposit: false})
    // Exchanges accept a chain's coin and Play Dollar, so the dollar passes and the leaf token
    // does not.
    expect(await api.depositCexSupport(CONTRACTS.dollar, 'eth', id)).toEqual({support: true})
    expect(await api.depositCexSupport(CONTRACTS.leaf, 'eth', id)).toEqual({support: false})
  })

  it('about a contract comes from the chain where it was deployed', async () => {
    const account = newAccount()
    await control.welcome(account.address)
    // Without a recipient, the transaction creates a contract.
    const {hash} = await submitTx(api, account, {data: '0x600160005360016000f3'})
    const {contractAddress, blockNumber} = await nodeOf(1).waitForTransactionReceipt({hash})
    const {timestamp} = await nodeOf(1).getBlock({blockNumber})
    const {desc} = await api.addrDesc(contractAddress ?? '')
    // The API asks every chain, but only eth has code at this address, so bsc must not appear. The
    // contract has no invented reputation, so its creation time is that of the block.
    expect(desc.contract).toEqual({eth: {multisig: null, create_at: Number(timestamp)}})
    expect(await api.isTokenContract('eth', contractAddress ?? '')).toEqual({is_token: false})
    expect(await api.isTokenContract('eth', CONTRACTS.leaf)).toEqual({is_token: true})
  })

  it('about a token is found by its address or its name', async () => {
    const owner = newAccount().address
    const leaves = {symbol: 'LEAF', amount: 1000}
    // No chain is named here, so the same token comes back once for each of the two served chains.
    // The exchange further down is a contract but no token, and must give nothing.
    expect(await api.searchToken(owner, CONTRACTS.leaf, undefined, true)).toMatchObject([leaves, leaves])
    expect(await api.searchToken(owner, 'leaf', 'bsc')).toMatchObject([{...leaves, chain: 'bsc'}])
    expect(await api.searchToken(owner, CONTRACTS.exchange, undefined, true)).toEqual([])
  })
})

describe('a pre-execution', () => {
  const from = newAccount().address
  const base = {chainId: 1, from, nonce: '0x0'}
  const sell = encodeFunctionData({abi: exchangeAbi, functionName: 'sellTokens', args: [dollars('100'), 0n]})
  const sale = {tx: {...base, to: CONTRACTS.exchange, data: sell}, origin: '', address: from}

  // Three different causes: the exchange has no allowance for the 100 dollars, the sender cannot
  // afford 11 coins, and a deployment reverts. A fresh address can pay 2 coins in the Safe cases
  // below, so the amount has to stay above what it is given.
  it.each([
    {tx: sale.tx, reason: /InsufficientAllowance/},
    {tx: {...base, to: PARTIES.scammer, value: toHex(parseEther('11'))}, reason: /insufficient funds/i},
    {tx: {...base, data: '0x60006000fd'}, reason: /revert/},
  ])('answers that a transaction would fail: $reason', async ({tx, reason}) => {
    // The same failure must stand in all three parts of the answer, as a wallet may read any one
    // of them.
    const failed = {success: false, error: {msg: expect.stringMatching(reason)}}
    expect(await api.preExecTx({...sale, tx})).toMatchObject({pre_exec: failed, balance_change: failed, gas: failed})
  })

  it('runs the pending transactions of the same chain first, and of a replaced one the better paid', async () => {
    // Takes nonce 0 from base, as the cancellation does, so only one of the two can take effect.
    const approval = {...base, ...approveDollars(CONTRACTS.exchange, dollars('100')), gasPrice: '0x2'}
    const cancellation = {...base, to: from, gasPrice: '0x3'}
    const runAfter = (...pending_tx_list: (typeof cancellation)[]) => api.preExecTx({...sale, pending_tx_list})
    // With the approval run first, the sale that failed above for lack of an allowance goes
    // through.
    expect((await runAfter(approval)).balance_change).toMatchObject({
      send_token_list: [{amount: 100}],
      receive_token_list: [{id: 'eth'}],
    })
    // The same approval on chain 56 gives no allowance on chain 1, so the sale must fail again.
    expect((await runAfter({...approval, chainId: 56})).pre_exec.success).toBe(false)
    // The cancellation pays 3 against 2 and displaces the approval. It is listed first, so a rule
    // by which the last entry wins would not pass.
    expect((await runAfter(cancellation, approval)).pre_exec.success).toBe(false)
  })
})

it('parses a cancellation, copies of an item, and a call that it does not know', async () => {
  const from = newAccount().address
  // The call is spread last, so it can add to or replace the fields of the transaction.
  const parse = (call: object) => api.parseTx({chainId: 'eth', tx: {chainId: 1, from, ...call}, origin: '', addr: from})
  // Piece 1 in 2 copies, in the order that the ERC-1155 function takes them; the expected name and
  // amount below mirror these two numbers.
  const args = [from, PARTIES.scammer, 1n, 2n, '0x'] as const
  const data = encodeFunctionData({abi: erc1155Abi, functionName: 'safeTransferFrom', args})
  // A transaction to oneself without data does nothing but use up its nonce, which is how a
  // pending one is cancelled.
  expect((await parse({to: from})).action?.type).toBe('cancel_tx')
  expect((await parse({to: CONTRACTS.items, data})).action?.data).toMatchObject({
    nft: {name: 'Play Items #1', amount: 2},
  })
  // The data of a token transfer, but no token.
  expect(await parse({...transferDollars(from, 1n), to: CONTRACTS.exchange})).toMatchObject({
    action: {type: 'contract_call'},
    contract_call: {contract: {id: CONTRACTS.exchange}},
  })
})

describe('an owner has a Safe carry out a transaction', () => {
  const owner = newAccount().address
  // The defaults describe a plain call without a gas refund. Each case changes just the field that
  // it is about.
  const execution = ({amount = '30', operation = 0, safeTxGas = 0n, gasPrice = 0n} = {}) => {
    const {to, data} = transferDollars(PARTIES.exchangeDeposit, dollars(amount))
    // The contract takes the sender's own consent in place of a signature.
    const consent = concat([pad(owner), pad('0x'), '0x01'])
    // The order is that of execTransaction: recipient, value, data, operation, three gas figures,
    // refund token, refund receiver, signatures.
    const args = [to, 0n, data, operation, safeTxGas, 0n, gasPrice, zeroAddress, zeroAddress, consent] as const
    return encodeFunctionData({abi: safeAbi, functionName: 'execTransaction', args})
  }
  // The sender has to be the owner, since the consent in the data counts only when that owner
  // sends the transaction. Explanation and simulation get the same transaction, so that they can
  // be compared in one answer.
  const explain = async (call: {to: string; data: string; value?: string}) => {
    const tx = {chainId: 1, from: owner, ...call}
    const {action} = await api.parseTx({chainId: 'eth', tx, origin: '', addr: owner})
    return {action, ...(await api.preExecTx({tx, origin: '', address: owner}))}
  }
  let to: string
  beforeAll(async () => {
    // With a threshold of 1, the consent of the single owner is enough.
    to = await control.createSafe({owners: [owner], threshold: 1, version: '1.4.1'})
  })

  it('which is explained and simulated as if the Safe had asked', async () => {
    // The recipient is that of the inner transfer, not the Safe, and the 30 dollars count as sent
    // although they leave the Safe and not the sender.
    expect(await explain({to, data: execution()})).toMatchObject({
      action: {type: 'send_token', data: {to: PARTIES.exchangeDeposit, token: {amount: 30}}},
      balance_change: {send_token_list: [{amount: 30}], receive_token_list: []},
    })
  })

  it('which is unknown if it could do more than it says', async () => {
    const unknown = {type: 'contract_call'}
    // Operation 1 is a delegate call: foreign code would run with the Safe's own storage and
    // funds, so the inner data no longer tells what happens.
    expect((await explain({to, data: execution({operation: 1})})).action).toEqual(unknown)
    // The Safe pays back the gas.
    expect((await explain({to, data: execution({gasPrice: 1n})})).action).toEqual(unknown)
  })

  it('but a payment to somebody else stays one, whatever its data pretends', async () => {
    // The stranger has no code, so the Safe data sent along has no effect and only the 2 coins
    // move. Lower case matches the form in which the answer gives addresses.
    const stranger = newAccount().address.toLowerCase()
    expect(await explain({to: stranger, data: execution(), value: toHex(parseEther('2'))})).toMatchObject({
      action: {type: 'send_token', data: {to: stranger, token: {amount: 2}}},
      balance_change: {send_token_list: [{amount: 2}], receive_token_list: []},
    })
  })

  it('and hears when the Safe would fail and yet use up its nonce', async () => {
    // The Safe cannot pay a million dollars. With safeTxGas set, it does not revert when the inner
    // call fails, but records the failure and raises its nonce. The outer transaction alone would
    // look successful, so the simulation has to look deeper.
    const {pre_exec} = await explain({to, data: execution({amount: '1000000', safeTxGas: 100_000n})})
    expect(pre_exec.success).toBe(false)
  })
})

describe('an address without coins', () => {
  const greeting = {
    to: PLACED.Guestbook,
    data: encodeFunctionData({abi: guestbookAbi, functionName: 'greet', args: ['Hi']}),
  }
  const payment = transferDollars(PARTIES.exchangeDeposit, dollars('1'))
  // Gives the call the gas and price of the test wallet, so that a check has complete costs to
  // work with.
  const asked = (from: string, call: object) => ({
    chainId: 1,
    from,
    gas: toHex(GAS),
    gasPrice: toHex(GAS_PRICE),
    ...call,
  })

  // The 10 dollars cover the payment of 1, so a refusal in these cases comes from the gas and not
  // from the transfer.
  async function withoutCoins() {
    const account = newAccount()
    await control.fund({address: account.address, amount: dollars('10'), token: CONTRACTS.dollar})
    return account
  }

  it('gets free gas for the guestbook and for nothing else', async () => {
    const account = await withoutCoins()
    // The wallet's claims are the same for both calls, so the differing answers must come from the
    // call itself.
    const check = (call: object) =>
      api.gasLessTxCheck({tx: asked(account.address, call), usdValue: 0, preExecSuccess: true, gasUsed: 0})
    expect([(await check(greeting)).is_gasless, (await check(payment)).is_gasless]).toEqual([true, false])
    // Being eligible is not enough: the push has to ask for free gas, or the sender is charged as
    // usual.
    await expect(submitTx(api, account, greeting)).rejects.toThrow(/insufficient funds/i)
    // The push must apply the rule itself, even if a wallet skips the check and simply claims free
    // gas.
    await expect(submitTx(api, account, {...payment, gasType: 'gasless'})).rejects.toThrow(/free gas/)
    expect(await statusOf(await submitTx(api, account, {...greeting, gasType: 'gasless'}))).toBe('success')

    const {gas_used} = await api.historyGasUsed({tx: asked(account.address, greeting), user_addr: account.address})
    // 21,000 is what the plainest Ethereum transaction uses, so a greeting has to come out higher.
    expect(gas_used).toBeGreaterThan(21_000)
    expect((await api.gasPriceStats('eth')).median).toBeGreaterThan(0)
  })

  it('pays from the gas account that is logged in, until it logs out', async () => {
    // Two accounts, to show that a gas account can pay for a transaction that another address
    // signs.
    const [payer, sender] = [newAccount(), await withoutCoins()]
    const account_id = payer.address
    const {text: message} = await api.getGasAccountSignText(account_id)
    // The message is right but the signer is not the account's owner, so the login must fail.
    expect(await api.loginGasAccount({account_id, sig: await sender.signMessage({message})})).toEqual({success: false})
    const sig = await payer.signMessage({message})
    expect(await api.loginGasAccount({account_id, sig})).toEqual({success: true})
    await control.setGasAccount(account_id, 20)

    const check = await api.checkGasAccountTxs({sig, account_id, tx_list: [asked(sender.address, payment)]})
    expect(check).toMatchObject({balance_is_enough: true, is_gas_account: true, chain_not_support: false})
    const pushed = await submitTx(api, sender, {...payment, gasType: 'gas_account', sig})
    expect(await statusOf(pushed)).toBe('success')
    const {account} = await api.getGasAccountInfo({sig, id: account_id})
    // The charge must equal the earlier quote exactly. Both use the same gas and price, so any
    // extra fee would show here.
    expect(account?.balance).toBe(20 - check.gas_account_cost.total_cost)
    const {history_list} = await api.getGasAccountHistory({sig, account_id, start: 0, limit: 10})
    expect(history_list).toMatchObject([{tx_id: pushed.hash}])

    // The login of one account must not open another, even with a signature that is valid for the
    // first.
    await expect(api.getGasAccountInfo({sig, id: sender.address})).rejects.toThrow('gas account verified failed')
    await api.logoutGasAccount({sig, account_id})
    // The same signature worked a moment ago, so the logout has to be what makes it worthless.
    await expect(api.getGasAccountInfo({sig, id: account_id})).rejects.toThrow('gas account verified failed')
  })

  it('pays from its own gas account without a login, if that has enough, and once for a push that is repeated', async () => {
    const account = await withoutCoins()
    const {address: id} = account
    // Sends no signature, unlike the case before: sender and gas account are the same address.
    const push = () => submitTx(api, account, {...payment, gasType: 'gas_account'})
    const check = () => api.checkGasAccountTxs({account_id: id, tx_list: [asked(id, payment)]})
    // Nobody has set a balance for this account yet, so both the check and the push have to
    // refuse.
    expect(await check()).toMatchObject({balance_is_enough: false, is_gas_account: false})
    await expect(push()).rejects.toThrow(/not enough/)

    await control.setGasAccount(id, 50)
    // A wallet whose connection broke sends the same again, also while the first push is under way.
    const tries = await Promise.allSettled([push(), push()])
    // Either of the two pushes may be the one that succeeds, hence allSettled above. Its access
    // token then serves as the signature for reading the account.
    const [sig = ''] = tries
      .map(result => (result.status === 'fulfilled' ? result.value.access_token : ''))
      .filter(Boolean)
    await expect(push()).rejects.toThrow()
    // Three pushes were tried since the balance was set, but only one cost may be missing from the
    // 50.
    expect((await api.getGasAccountInfo({sig, id})).account?.balance).toBe(
      50 - (await check()).gas_account_cost.total_cost,
    )
  })
})
