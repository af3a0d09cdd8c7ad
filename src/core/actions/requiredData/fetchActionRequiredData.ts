/*
 * Looks up the facts about the parties of a parsed action, such as its spender, receiver, called
 * contract or multisig. A table maps each kind to a function, and the exported function picks one
 * through it, passing the payload and one shared fetch context. Spenders and receivers are left to
 * the neighbouring modules, while trades, orders and calls find their contract through
 * calledContract. The answers are partial objects merged by spreading, so on a shared key the
 * later spread wins.
 */
import type {
  ActionPayloads,
  DescribedAction,
  MultisigAction,
  TokenAllowance,
} from '@/core/foundation/api/records/actions'
import {findChain} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import type {ActionRequireData, NativePayment} from '../ActionRequireData'
import {byKind, type KindTable} from '../byKind'
import type {ActionKinds} from '../ParsedActionData'
import type {ActionFetchContext} from './ActionFetchContext'
import {fetchContract, fetchNFTSpender, fetchTokenSpender} from './counterparty'
import {Lookups} from './Lookups'
import {fetchDataSend} from './receiver'

/** For a kind whose parties are not looked up. */
const noLookUps = async () => ({})

/**
 * Approvals and revocations share their functions because both turn on the spender. Only the batch
 * revocation has its own, since its list can name several spenders.
 */
const FETCHERS: KindTable<ActionFetchContext, Promise<ActionRequireData>> = {
  send: (send, context) => fetchDataSend(context, send),
  // The NFT contract id takes the place of a token id, so that an exchange can be asked whether it
  // accepts the collection.
  sendNFT: ({to, nft}, context) => fetchDataSend(context, {to, token: {id: nft.contract_id, chain: context.chainId}}),
  // The facts are nested under receiver instead of lying flat as for a send. No token is passed,
  // so the question about exchange support is skipped.
  transferOwner: async ({to}, context) => ({receiver: await fetchDataSend(context, {to})}),

  approveToken: tokenAllowance,
  approveNFT: nftAllowance,
  approveNFTCollection: nftAllowance,
  permit: tokenAllowance,
  permit2: tokenAllowance,
  batchPermit2: batchAllowance,

  revokeToken: tokenAllowance,
  revokeNFT: nftAllowance,
  revokeNFTCollection: nftAllowance,
  revokePermit: tokenAllowance,
  revokePermit2: tokenAllowance,
  permit2BatchRevokeToken: batchRevoke,

  swap: trade,
  crossToken: trade,
  crossSwapToken: trade,
  wrapToken: trade,
  unWrapToken: trade,
  multiSwap: trade,
  swapLimitPay: trade,
  swapTokenOrder: trade,
  assetOrder: trade,
  buyNFT: (_, context) => calledContract(context),
  sellNFT: (_, context) => calledContract(context),
  batchSellNFT: (_, context) => calledContract(context),

  cancelTx: cancellation,
  deployContract: noLookUps,
  createKey: noLookUps,
  verifyAddress: noLookUps,

  pushMultiSig: multisig,
  signMultiSig: multisig,
  coboSafeCreate: noLookUps,
  coboSafeModificationDelegatedAddress: noLookUps,
  coboSafeModificationRole: noLookUps,
  coboSafeModificationTokenApproval: noLookUps,

  common: describedAction,
  contractCall: unexplainedCall,
}

/** What the view and the security rules need to know about the parties of an action. */
export async function fetchActionRequiredData(context: ActionFetchContext): Promise<ActionRequireData> {
  return (await byKind(FETCHERS, context.actionData, context)) ?? {}
}

async function tokenAllowance(allowance: TokenAllowance, context: ActionFetchContext) {
  // A list of one token is asked for, so the first holding is the one that belongs to this
  // allowance.
  const {spender, holdings} = await fetchTokenSpender(context, allowance.spender, [allowance.token])
  return {...spender, token: holdings[0]}
}

async function batchAllowance(allowance: ActionKinds['batchPermit2'], context: ActionFetchContext) {
  const {spender, holdings} = await fetchTokenSpender(context, allowance.spender, allowance.token_list)
  return {...spender, tokens: holdings}
}

function nftAllowance({spender}: {spender: string}, context: ActionFetchContext) {
  return fetchNFTSpender(context, spender)
}

async function batchRevoke({revoke_list}: ActionPayloads['permit2_batch_revoke_token'], context: ActionFetchContext) {
  // Each spender is looked up once, however many tokens are revoked from it. Three revocations for
  // spenders A, B and A make two lookups. Strings are compared exactly, so another letter case
  // counts as another spender.
  const addresses = [...new Set(revoke_list.map(({spender}) => spender))]
  // The token list is empty because only the facts about the spender are kept. The result is an
  // object keyed by the address as written in the list.
  const entryOf = async (address: string) => [address, (await fetchTokenSpender(context, address, [])).spender] as const
  return Object.fromEntries(await Promise.all(addresses.map(entryOf)))
}

/** A transaction goes where its `to` says, whatever the server thinks. Typed data need not name a contract. */
async function calledContract(context: ActionFetchContext): Promise<ActionRequireData> {
  // The operators are || and not ??, so an empty id also falls through to the next source.
  const id = context.tx?.to || context.contractCall?.contract.id || context.actionData.contractId
  return id ? fetchContract(context, id) : {}
}

async function trade(_: object, context: ActionFetchContext) {
  return {...(await calledContract(context)), sender: context.sender}
}

async function unexplainedCall(_: object, context: ActionFetchContext) {
  const contract = await calledContract(context)
  // Typed data carries no native payment and no call of its own, so the contract facts are all it
  // gets.
  if (context.type === 'typed_data') return contract
  return {...contract, sender: context.sender, call: context.contractCall ?? null, ...nativePayment(context)}
}

async function describedAction({from, receiver}: DescribedAction, context: ActionFetchContext) {
  // The receiver is looked up only if it is named and differs from the account that acts. Both
  // lookups run at once because neither needs the other.
  const [contract, unexpected] = await Promise.all([
    calledContract(context),
    receiver && !isSameAddress(receiver, from) ? unexpectedReceiver(receiver, context) : {},
  ])
  // Spreading an undefined tx adds nothing, so typed data gets neither sender nor payment.
  return {...contract, ...(context.tx && {sender: context.sender, ...nativePayment(context)}), ...unexpected}
}

async function unexpectedReceiver(address: string, context: ActionFetchContext) {
  const facts = await fetchDataSend(context, {to: address})
  return {unexpectedAddr: {...facts, address, chain: findChain({serverId: context.chainId})}}
}

function nativePayment({tx, chainId}: ActionFetchContext): NativePayment {
  // BigInt throws on a bare '0x', so that value counts as zero, as a missing one does. A value of
  // '0x10' ends up as the decimal string '16'.
  const value = tx?.value && tx.value !== '0x' ? tx.value : 0
  return {
    payNativeTokenAmount: BigInt(value).toString(),
    nativeTokenSymbol: findChain({serverId: chainId})?.nativeTokenSymbol ?? '',
  }
}

async function cancellation({nonce}: ActionKinds['cancelTx'], {walletProvider, sender, chainId}: ActionFetchContext) {
  const chain = findChain({serverId: chainId})
  // Without a known chain or a nonce the wallet is not asked and the list is empty. Number also
  // reads hex, so '0x7' becomes 7.
  return {pendingTxs: chain && nonce ? walletProvider.getPendingTxsByNonce(sender, chain.id, Number(nonce)) : []}
}

async function multisig({multisig_id}: MultisigAction, {apiProvider}: ActionFetchContext) {
  const lookups = new Lookups()
  const desc = await lookups.describe(apiProvider, multisig_id)
  // The outcome is read after the description has been awaited, so that it can include how that
  // question went.
  return {contract: desc?.contract ?? null, ...lookups.outcome()}
}
