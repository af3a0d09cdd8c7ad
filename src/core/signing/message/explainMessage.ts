import {explainActions} from '@/core/actions/explainActions'
import type {ExplainedAction} from '@/core/actions/makeExplainActions'
import {signedChainIdOf, signedPartOf} from '@/core/actions/signedPart'
import type {TypedData} from '@/core/actions/typedData'
import {chainOfOrigin} from '@/core/dapps/dappChain'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {openapi, testOpenapi} from '@/core/foundation/api/openapi'
import type {ParsedTypedData} from '@/core/foundation/api/records/transactions'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {findChain, isTestnetChainId} from '@/core/foundation/chains/findChain'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import type {RequestContext} from '@/core/history/sent/txRecords'
import type {Message, TextMessage, TypedMessage} from './readMessage'

interface Asker {
  /** The address that is to sign. */
  sender: string
  origin: string
  $ctx?: RequestContext | undefined
}

interface MessageExplanation {
  /** Absent when the message was not parsed. `actions` then has one entry, by which the site alone is judged. */
  reply?: ParsedTypedData
  actions: readonly ExplainedAction[]
  /** It could not be parsed now. Later it may. */
  hasFailed: boolean
}

/**
 * A failed parse is no failure here: the screen says that the message is unknown, and it can still be signed. But a
 * reply about typed data that cannot be read may have told of a permit, and fails.
 */
export async function explainMessage(message: Message, asker: Asker): Promise<MessageExplanation> {
  const {sender, origin} = asker
  let hasFailed = false
  const parsing = message.type === 'text' ? parseText(message, asker) : parseTypedData(message, asker)
  const parsed = await parsing.catch(error => {
    if (message.type === 'typed_data' && error instanceof HttpError && error.kind === 'damaged') throw error
    hasFailed = true
    return undefined
  })
  const request = parsed ?? {type: 'text' as const, reply: {action: null}}
  return {hasFailed, reply: parsed?.reply, actions: await explainActions({...request, sender, origin})}
}

async function parseText({shown}: TextMessage, {sender, origin, $ctx}: Asker) {
  const chainId = origin === INTERNAL_REQUEST_ORIGIN ? Number($ctx?.chainId) : chainOfOrigin(origin).id
  const api = isTestnetChainId(chainId) ? testOpenapi : openapi
  return {type: 'text' as const, reply: await api.parseText({text: shown, address: sender, origin})}
}

/** The remote API knows neither the legacy form nor testnets. */
async function parseTypedData({typedData: whole, chain}: TypedMessage, {sender, origin}: Asker) {
  if (!whole || chain?.isTestnet) return undefined
  const typedData = withChain(signedPartOf(whole), origin)
  const reply = await openapi.parseCommon({typed_data: typedData, user_addr: sender, origin})
  return {type: 'typed_data' as const, typedData, reply}
}

/**
 * A message that is signed without a chain holds on every one, and nobody could tell what it allows. Its contract is
 * then looked for on the chain in its salt, where some bridged tokens write it, or else on the one that the page names,
 * or that the site is on. Nothing is known of custom ones.
 */
function withChain(typedData: TypedData, origin: string): TypedData {
  const {domain} = typedData
  if (Number(signedChainIdOf(typedData))) return typedData
  const named = [domain?.salt, domain?.chainId].map(id => findChain({id: Number(id)}))
  const chain = [...named, chainOfOrigin(origin)].find(candidate => candidate && !candidate.isTestnet) ?? CHAINS.ETH
  return {...typedData, domain: {...domain, chainId: chain.id}}
}
