import {
  type Address,
  encodeDeployData,
  encodeFunctionData,
  erc20Abi,
  formatEther,
  type Hex,
  parseEther,
  parseUnits,
} from 'viem'
import {privateKeyToAddress} from 'viem/accounts'
import {ActivityIndex} from './ActivityIndex'
import {type ChainFacts, TOKENS, type TokenFacts} from './catalog'
import type {Contracts} from './compileContracts'
import {type ChainClient, createClient} from './createClient'
import {lowerCase} from './lowerCase'
import {CONTRACTS, OPERATOR} from './operator'
import {PLACED} from './parties'
import {startAnvil} from './startAnvil'
import {deployStarterKit, giveStarterKit} from './starterKit'
import {waitUntilMined} from './waitUntilMined'

const POOL_COINS = parseEther('10000')
const SUPPLY = '1000000000000'

/** What a new address finds in its wallet. */
const GIFT = {coins: parseEther('10'), dollars: parseUnits('5000', 6), leaves: parseUnits('1000', 18), items: 3n}
/** Gets no play money, because the wallet offers to buy only where there is nothing. The README gives its key. */
const EMPTY_ADDRESS = lowerCase(privateKeyToAddress(`0x${'e'.repeat(64)}`))

export type LocalChain = Awaited<ReturnType<typeof startLocalChain>>

export async function startLocalChain(facts: ChainFacts, contracts: Contracts, stateFile?: string) {
  const node = await startAnvil({chainId: facts.id, ...(stateFile && {stateFile})})
  const client = createClient(facts, node.url)
  await client.impersonateAccount({address: OPERATOR})
  await deployContracts(facts, client, contracts)
  const activity = new ActivityIndex(client)
  const gifts = new Map<Address, Promise<void>>()
  let mining = true
  let sending: Promise<unknown> = Promise.resolve()

  /** Sends from the operator, all at once, and waits until everything is mined. */
  async function sendAll(transactions: {to: Address; value?: bigint; data?: Hex}[]) {
    if (!mining) throw new Error(`mining is stopped on ${facts.name}`)
    // One after the other: while the node mines, its count of what was sent can lack some of it.
    const mined = sending.then(() => sendNow(transactions))
    sending = mined.catch(() => {})
    return mined
  }

  async function sendNow(transactions: {to: Address; value?: bigint; data?: Hex}[]) {
    const first = await client.getTransactionCount({address: OPERATOR, blockTag: 'pending'})
    // A transaction that comes while the node mines the one before it can stay in its pool for ever. So it mines them together.
    await client.setAutomine(false)
    const hashes = await Promise.all(
      transactions.map((transaction, index) =>
        client.sendTransaction({account: OPERATOR, chain: null, gas: 500_000n, nonce: first + index, ...transaction}),
      ),
    ).finally(() => mining && client.setAutomine(true))
    if (mining) await client.mine({blocks: 1})
    const receipts = await Promise.all(hashes.map(hash => waitUntilMined(client, hash)))
    if (receipts.some(({status}) => status !== 'success')) throw new Error('a payment of the operator was refused')
    return hashes
  }

  async function sendGift(address: Address) {
    const used = (await activity.of(address)).length > 0 || (await client.getCode({address})) !== undefined
    if (used || lowerCase(address) === EMPTY_ADDRESS) return
    const mint = (name: string, args: unknown[]) =>
      encodeFunctionData({abi: contracts.get(name).abi, functionName: 'mint', args})
    await sendAll([
      {to: address, value: GIFT.coins},
      {to: CONTRACTS.dollar, data: transferData(address, GIFT.dollars)},
      {to: CONTRACTS.leaf, data: transferData(address, GIFT.leaves)},
      {to: CONTRACTS.art, data: mint('PlayArt', [address])},
      {to: CONTRACTS.items, data: mint('PlayItems', [address, 1n, GIFT.items])},
      ...giveStarterKit(contracts, address),
    ])
  }

  return {
    ...facts,
    nodeUrl: node.url,
    client,
    contracts: {...CONTRACTS, wrappedCoin: facts.wrappedCoin},
    activity,
    sendAll,
    /** By how much a test has changed the price in a token's record, by its address. */
    priceFactors: new Map<Address, number>(),
    isMining: () => mining,

    /** Gives an address that the chain has never seen some play money. While mining is stopped it gets none yet. */
    async welcome(address: Address) {
      if (!mining) return
      const gift = gifts.get(address) ?? sendGift(address)
      gifts.set(address, gift)
      await gift.catch(error => {
        gifts.delete(address)
        throw error
      })
    },

    /** Sends from the operator's endless stock; without a token these are coins. */
    async fund(address: Address, amount: bigint, token?: Address) {
      const payment = token ? {to: token, data: transferData(address, amount)} : {to: address, value: amount}
      return (await sendAll([payment]))[0]
    },

    async setMining(on: boolean) {
      mining = on
      await client.setAutomine(on)
      if (on) await client.mine({blocks: 1})
    },

    stop: () => node.stop(),
  }
}

const transferData = (to: Address, amount: bigint) =>
  encodeFunctionData({abi: erc20Abi, functionName: 'transfer', args: [to, amount]})

async function deployContracts({coin, wrappedCoin}: ChainFacts, client: ChainClient, contracts: Contracts) {
  if (await client.getCode({address: CONTRACTS.exchange})) return
  await client.setBalance({address: OPERATOR, value: 2n ** 120n})
  await client.setCode({address: wrappedCoin, bytecode: contracts.get('WrappedCoin').deployed})
  await Promise.all(
    Object.entries(PLACED).map(([name, address]) => client.setCode({address, bytecode: contracts.get(name).deployed})),
  )

  const tokenArgs = ({name, symbol, decimals}: TokenFacts) => [name, symbol, decimals, parseUnits(SUPPLY, decimals)]
  const create = (name: string, args: unknown[], value = 0n) => {
    const {abi, creation} = contracts.get(name)
    return {value, data: encodeDeployData({abi, bytecode: creation, args})}
  }
  const poolStock = ({price, decimals}: TokenFacts) =>
    parseUnits(String((Number(formatEther(POOL_COINS)) * coin.price) / price), decimals)
  const transactions = [
    create('PlayToken', tokenArgs(TOKENS.dollar)),
    create('PlayToken', tokenArgs(TOKENS.leaf)),
    create('PlayArt', []),
    create('PlayItems', []),
    create('Exchange', [CONTRACTS.dollar], POOL_COINS),
    {to: CONTRACTS.dollar, data: transferData(CONTRACTS.exchange, poolStock(TOKENS.dollar))},
    ...deployStarterKit(create),
    create('Exchange', [CONTRACTS.leaf], POOL_COINS),
    {to: CONTRACTS.leaf, data: transferData(CONTRACTS.leafExchange, poolStock(TOKENS.leaf))},
  ]
  for (const transaction of transactions) {
    const hash = await client.sendTransaction({account: OPERATOR, chain: null, gas: 5_000_000n, ...transaction})
    const {status} = await waitUntilMined(client, hash)
    if (status !== 'success') throw new Error(`a contract could not be deployed on ${client.chain.name}`)
  }
}
