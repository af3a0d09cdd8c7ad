/*
 * Turns a request for a signature, together with the server's parsed reply, into explained
 * actions. The type of the request picks one of three paths. For a transaction or typed data, a
 * revoke that cannot be believed is dropped first, then the action is parsed and checked, then
 * facts about its parties are fetched, and the security context is formed last, from both results.
 * A text goes straight from parsing to its context. The steps for one action wait for each other,
 * while the actions of a batch run side by side over the same sources.
 */
import type {RemoteAction} from '@/core/foundation/api/records/actions'
import type {ApiTx, ParsedTx, ParsedTypedData, PreExecResult} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {findChain} from '@/core/foundation/chains/findChain'
import type {SecurityFacts} from '@/core/securityEngine/SecurityRule'
import {t} from '@/i18n'
import type {ActionRequireData, Exchange} from './ActionRequireData'
import {formatSecurityEngineContext} from './context/formatSecurityEngineContext'
import {isGrantCall, isPermit} from './grants'
import type {ParsedActionData} from './ParsedActionData'
import type {ActionParseInput} from './parse/ActionParseInput'
import {isWhole} from './parse/isWhole'
import {parseAction} from './parse/parseAction'
import type {ActionFetchContext, ApiProvider, WalletProvider} from './requiredData/ActionFetchContext'
import {fetchActionRequiredData} from './requiredData/fetchActionRequiredData'
import type {TypedData} from './typedData'

interface TransactionRequest {
  type: 'transaction'
  reply: Pick<ParsedTx, 'action' | 'contract_call'>
  /** As it was sent to be parsed, with the nonce in use. */
  tx: ApiTx
  chain: Chain
  /** The wallet has built the call itself. */
  isOwnCall?: boolean
  preExec: Pick<PreExecResult, 'balance_change' | 'pre_exec_version'> & {gas: {gas_used: number}}
}

interface TypedDataRequest {
  type: 'typed_data'
  reply: ParsedTypedData
  /** Normalised. Its domain names the chain on which its parties are looked up. */
  typedData: TypedData
  origin: string
}

interface TextRequest {
  type: 'text'
  reply: {action: RemoteAction | null}
  origin: string
}

/** A request for a signature, with what the remote API replied when it was asked to parse it. */
export type ActionRequest = {sender: string} & (TransactionRequest | TypedDataRequest | TextRequest)

export interface ExplainedAction {
  actionData: ParsedActionData
  /** Null for a text. */
  requireData: ActionRequireData | null
  /** For the security engine. It stays valid when the rules or the person's marks change. */
  context: SecurityFacts
}

export interface ActionSources {
  walletProvider: WalletProvider
  apiProviderOf(chain: Chain): ApiProvider
  getCexInfo(address: string): Promise<Exchange | undefined>
}

export function makeExplainActions(sources: ActionSources) {
  /** One entry for each action of the request, and never none. Fails only when the wallet or the reply is broken. */
  return async function explainActions(request: ActionRequest): Promise<[ExplainedAction, ...ExplainedAction[]]> {
    const explain = (action: RemoteAction | null) => explainOne(action, request, sources)
    const {action} = request.reply
    // A text is not unpacked. Its `multi_actions` goes on whole, fits no kind in `parseKind` and
    // ends as a `contractCall`.
    const isBatch = action?.type === 'multi_actions' && request.type !== 'text'
    // The default fills in for an empty batch: `data: []` gives `first = null` and no others,
    // hence one unexplained entry. A batch of three gives `first` and two others. A reply without
    // an action takes the same way, as `[null]`.
    const [first = null, ...others] = isBatch ? action.data : [action]
    // The results keep the order of the batch, and a single action that fails rejects the whole
    // request.
    return Promise.all([explain(first), ...others.map(explain)])
  }
}

function explainOne(action: RemoteAction | null, request: ActionRequest, sources: ActionSources) {
  switch (request.type) {
    case 'transaction':
      return explainTransaction(action, request, sources)
    case 'typed_data':
      return explainTypedData(action, request, sources)
    case 'text':
      return explainText(action, request, sources)
  }
}

function explainTransaction(
  data: RemoteAction | null,
  {type, sender, reply, tx, chain, isOwnCall, preExec}: ActionRequest & TransactionRequest,
  sources: ActionSources,
) {
  // A call that the wallet built itself never counts as a grant here, so a revoke that the server
  // reads in it is kept.
  const isGrant = !isOwnCall && isGrantCall(tx.data)
  // The doubt comes before parsing: a dropped revoke reaches `parseAction` as null and becomes a
  // `contractCall`.
  const actionData = parseWhole({type, data: credible(data, isGrant), sender, tx, ...simulationOf(preExec)})
  return gatherFacts({type, actionData, sender, chain, tx, contractCall: reply.contract_call, isGrant}, sources)
}

function explainTypedData(
  data: RemoteAction | null,
  {type, sender, reply, typedData, origin}: ActionRequest & TypedDataRequest,
  sources: ActionSources,
) {
  const isGrant = isPermit(typedData)
  const told = credible(data, isGrant)
  const actionData = parseWhole({type, data: told, sender, typedData, ...simulationOf(reply.pre_exec_result)})
  // The contract named in the signed domain wins, and the server's only fills a gap. The kind is
  // already settled by now, so a contract filled in here does not turn an action without a kind
  // into a `contractCall`.
  actionData.contractId ||= reply.contract_call_data?.contract.id
  // Typed data whose domain has no chain id, or one that `findChain` does not find, is looked up
  // on Ethereum.
  const chain = findChain({id: actionData.chainId}) ?? CHAINS.ETH
  return gatherFacts({type, actionData, sender, chain, origin, isGrant}, sources)
}

async function explainText(
  data: RemoteAction | null,
  {type, sender, origin}: ActionRequest & TextRequest,
  {walletProvider: provider}: ActionSources,
): Promise<ExplainedAction> {
  const action = {actionData: parseAction({type, data, sender}), requireData: null}
  // A text carries no chain, yet the context needs one, so Ethereum stands in.
  const chainId = CHAINS.ETH.serverId
  const context = await formatSecurityEngineContext({type, ...action, chainId, isTestnet: false, provider, origin})
  return {...action, context}
}

/** What lets others take assets is no revoke, whatever the server says. It then stays unexplained. */
function credible(action: RemoteAction | null, isGrant: boolean): RemoteAction | null {
  // With `isGrant` set, `revoke_token` and `permit2_batch_revoke_token` both become null, while
  // `approve_token` passes unchanged. Without it, everything passes.
  return isGrant && action?.type?.includes('revoke') ? null : action
}

/**
 * Throws instead of returning a record with gaps, so no lookups start for an action that could not
 * be shown.
 */
function parseWhole(input: ActionParseInput): ParsedActionData {
  const actionData = parseAction(input)
  if (!isWhole(actionData, input.balanceChange)) throw new Error(t('background.error.unreadableExplanation'))
  return actionData
}

/**
 * Typed data may come without a simulation. All three values are then undefined: `isWhole` has no
 * lists to check, and `parseSwap` falls back to the minimum.
 */
function simulationOf(preExec: ParsedTypedData['pre_exec_result']) {
  return {
    balanceChange: preExec?.balance_change,
    preExecVersion: preExec?.pre_exec_version,
    gasUsed: preExec?.gas.gas_used,
  }
}

type Question = Pick<ActionFetchContext, 'type' | 'actionData' | 'sender' | 'tx' | 'contractCall'>

async function gatherFacts(
  {chain, origin, isGrant, ...question}: Question & {chain: Chain; origin?: string; isGrant: boolean},
  {walletProvider, apiProviderOf, getCexInfo}: ActionSources,
): Promise<ExplainedAction> {
  const {type, actionData} = question
  // Just the sends name a receiver that can be a deposit address. For other kinds this stays
  // undefined and `getCexInfo` is not asked.
  const receiver = (actionData.send ?? actionData.sendNFT)?.to
  const chainId = chain.serverId
  // The exchange is awaited while the argument is built, so these lookups begin only once it is
  // known.
  const requireData = await fetchActionRequiredData({
    ...question,
    chainId,
    walletProvider,
    apiProvider: apiProviderOf(chain),
    cex: receiver ? await getCexInfo(receiver) : undefined,
  })
  // Has to follow the lookups, because the context is built from `requireData` as well as from the
  // action.
  const context = await formatSecurityEngineContext({
    type,
    actionData,
    requireData,
    chainId,
    isTestnet: Boolean(chain.isTestnet),
    provider: walletProvider,
    origin,
    isGrant,
  })
  return {actionData, requireData, context}
}
