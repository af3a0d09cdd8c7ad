/*
 * Keeps the proposed transactions and messages of the Safes on one chain in memory, each with its
 * confirmations. Both maps are keyed by the hash that the Safe contract returns, and a signature
 * is stored only after readConfirmation has matched it to an allowed signer. An entry must be
 * added through propose or addMessage before confirm or signMessage can find it. Entries are never
 * removed; pendingTransactions leaves out the used ones when it is asked.
 */
import {type Address, concat, getAddress, type Hex, hashMessage, hashTypedData, isAddressEqual, isHex} from 'viem'
import {privateKeyToAddress} from 'viem/accounts'
import {isRecord} from '@/core/foundation/isRecord'
import type {Arguments} from '../api/Arguments'
import type {LocalChain} from '../chain/LocalChain'
import {type Confirmation, readConfirmation, readSafe, refuse, safeAbi} from './safeOnChain'

/**
 * The part that both queues share, so #sign, ofSafe and addOnce work on either. Confirmations are
 * added in place, at most one for an owner.
 */
interface Signed {
  safe: Address
  confirmations: Confirmation[]
}

type QueuedTransaction = Signed & ReturnType<typeof readTransaction> & {safeTxHash: Hex; submissionDate: string}
type QueuedMessage = Signed & {messageHash: Hex; message: unknown; created: string}

/** Whoever holds this key may propose to each Safe, as its owners can allow at the real service. That confirms nothing. */
export const PROPOSER_KEY = `0x${'77'.repeat(32)}` as const
/**
 * In checksummed form, like the owner in a confirmation, so propose can compare the two as plain
 * texts.
 */
const PROPOSER = privateKeyToAddress(PROPOSER_KEY)

/**
 * The Safe transaction service of one chain. It has every hash worked out by the Safe's own contract, so it shares no
 * mistake with the wallet. Its queues last until the network stops.
 */
export class SafeService {
  /**
   * The order of insertion matters: ofSafe reverses it to put the newest first.
   */
  readonly #transactions = new Map<string, QueuedTransaction>()
  readonly #messages = new Map<string, QueuedMessage>()

  constructor(private readonly chain: LocalChain) {}

  /** Newest first. It does not follow executions: what has a used nonce is no longer pending. */
  async pendingTransactions(safe: Address, fromNonce: bigint) {
    const {nonce} = await readSafe(this.chain, safe)
    // Both bounds hold: with a Safe at nonce 4 and fromNonce 2, entries from nonce 4 on are given.
    // Several entries may share a nonce.
    const isPending = (tx: QueuedTransaction) => BigInt(tx.nonce) >= nonce && BigInt(tx.nonce) >= fromNonce
    return ofSafe(this.#transactions, safe).filter(isPending)
  }

  /** Proposed again, a transaction only gains the signature. */
  async propose(safe: Address, args: Arguments) {
    const {owners, nonce} = await readSafe(this.chain, safe)
    const tx = readTransaction(args)
    // The current nonce itself is still free, and later ones may be queued ahead.
    if (BigInt(tx.nonce) < nonce) refuse(`the nonce ${tx.nonce} has been used`)
    const safeTxHash = await this.#hashOf(safe, tx)
    if (safeTxHash !== args.text('contractTransactionHash')) refuse(`the transaction's hash is ${safeTxHash}`)
    // The proposer is accepted here only; #sign checks against the owners alone.
    const confirmation = await readConfirmation([...owners, PROPOSER], safeTxHash, args.text('signature'))
    // Compared as text with a checksummed address, so a sender in lower case is refused.
    if (confirmation.owner !== args.text('sender')) refuse('the sender has not signed')

    const fresh = {...tx, safe, safeTxHash, submissionDate: new Date().toISOString(), confirmations: []}
    // A known hash keeps its first submission date and the confirmations gathered so far.
    const queued = this.#transactions.get(safeTxHash) ?? fresh
    this.#transactions.set(safeTxHash, queued)
    // The contract would not count the proposer's signature, so it is checked but not stored.
    if (confirmation.owner !== PROPOSER) addOnce(queued, confirmation)
  }

  transaction(safeTxHash: string) {
    return this.#transactions.get(safeTxHash) ?? refuse('there is no such transaction', 404)
  }

  async confirm(safeTxHash: string, signature: string) {
    const queued = this.transaction(safeTxHash)
    await this.#sign(queued, queued.safeTxHash, signature)
  }

  messages(safe: Address) {
    return ofSafe(this.#messages, safe).map(withPreparedSignature)
  }

  message(messageHash: string) {
    return withPreparedSignature(this.#message(messageHash))
  }

  async addMessage(safe: Address, message: unknown, signature: string) {
    // The message is hashed by its own standard first. The contract then binds that hash to this
    // Safe, so the same text has another hash at another Safe.
    const call = {abi: safeAbi, address: safe, functionName: 'getMessageHash', args: [hashOfMessage(message)]} as const
    const messageHash = await this.chain.client.readContract(call)
    const queued = {safe, messageHash, message, created: new Date().toISOString(), confirmations: []}
    // Signs the entry before it is stored, so a refused signature leaves nothing in the queue.
    await this.#sign(queued, messageHash, signature)
    // No await stands between this check and the set, so two requests at once cannot both store
    // the message.
    if (this.#messages.has(messageHash)) refuse('the message exists already', 400)
    this.#messages.set(messageHash, queued)
  }

  async signMessage(messageHash: string, signature: string) {
    const queued = this.#message(messageHash)
    await this.#sign(queued, queued.messageHash, signature)
  }

  #message(messageHash: string) {
    return this.#messages.get(messageHash) ?? refuse('there is no such message', 404)
  }

  async #sign(queued: Signed, hash: Hex, signature: string) {
    // Owners are read anew for each signature, so a change of owners on the chain counts at once.
    const {owners} = await readSafe(this.chain, queued.safe)
    addOnce(queued, await readConfirmation(owners, hash, signature))
  }

  #hashOf(address: Address, tx: ReturnType<typeof readTransaction>) {
    // Turns the stored form back into contract arguments. Their order must follow
    // getTransactionHash: two swapped numbers would raise no error but give another hash.
    const call = [tx.to, BigInt(tx.value), tx.data ?? '0x', tx.operation] as const
    const gas = [BigInt(tx.safeTxGas), BigInt(tx.baseGas), BigInt(tx.gasPrice), tx.gasToken, tx.refundReceiver] as const
    const args = [...call, ...gas, BigInt(tx.nonce)] as const
    return this.chain.client.readContract({abi: safeAbi, address, functionName: 'getTransactionHash', args})
  }
}

/** As the real service writes it: numbers as texts, no data as null. */
function readTransaction(args: Arguments) {
  const data = args.optionalText('data') ?? '0x'
  if (!isHex(data)) refuse('data must be hexadecimal')
  const decimal = (name: string) => args.quantity(name).toString()
  return {
    to: checksummed(args.text('to')),
    value: decimal('value'),
    data: data === '0x' ? null : data,
    operation: args.number('operation', 0),
    safeTxGas: decimal('safeTxGas'),
    baseGas: decimal('baseGas'),
    gasPrice: decimal('gasPrice'),
    gasToken: checksummed(args.text('gasToken')),
    refundReceiver: checksummed(args.text('refundReceiver')),
    nonce: decimal('nonce'),
  }
}

/** The real service takes addresses in no other form. */
export function checksummed(text: string): Address {
  // The length test keeps getAddress from throwing an error of its own. An address in lower case
  // comes back in mixed case, differs from the text and is refused.
  const address = isHex(text) && text.length === 42 ? getAddress(text) : undefined
  return address === text ? address : refuse(`${text} is not a checksummed address`)
}

function hashOfMessage(message: unknown): Hex {
  if (typeof message === 'string') return hashMessage(message)
  return isTypedData(message) ? hashTypedData(message) : refuse('the message must be a text or typed data')
}

function isTypedData(message: unknown): message is Parameters<typeof hashTypedData>[0] {
  // Looks for the two keys only; the contents are left to hashTypedData.
  return isRecord(message) && 'types' in message && 'primaryType' in message
}

function ofSafe<Item extends Signed>(items: Map<string, Item>, safe: Address): Item[] {
  // Works on a copy, so reversing does not disturb the map.
  return [...items.values()].filter(item => isAddressEqual(item.safe, safe)).reverse()
}

function addOnce({confirmations}: Signed, confirmation: Confirmation) {
  // A second signature of the same owner is dropped and the first one stays.
  if (!confirmations.some(({owner}) => owner === confirmation.owner)) confirmations.push(confirmation)
}

/** The signatures so far, in the order of their owners. */
function withPreparedSignature(queued: QueuedMessage) {
  // The Safe contract wants signers in ascending order of address. They are compared as numbers,
  // since mixed case would upset an order by text, and on a copy, since sort changes its array.
  const inOrder = [...queued.confirmations].sort((one, other) => (BigInt(one.owner) < BigInt(other.owner) ? -1 : 1))
  return {...queued, preparedSignature: concat(inOrder.map(({signature}) => signature))}
}
