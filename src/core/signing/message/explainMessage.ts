import {explainActions} from '@/core/actions/explainActions'
import type {ExplainedAction} from '@/core/actions/makeExplainActions'
import {signedPartOf} from '@/core/actions/signedPart'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {openapi, testOpenapi} from '@/core/foundation/api/openapi'
import type {ParsedTypedData} from '@/core/foundation/api/records/transactions'
import {isTestnetChainId} from '@/core/foundation/chains/findChain'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {chainOfOrigin} from '@/core/provider/dapps/dappChain'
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
}

/**
 * A failed parse is no failure here: the screen says that the message is unknown, and it can still be signed. But a
 * reply about typed data that cannot be read may have told of a permit, and fails.
 */
export async function explainMessage(message: Message, asker: Asker): Promise<MessageExplanation> {
  const {sender, origin} = asker
  const parsing = message.type === 'text' ? parseText(message, asker) : parseTypedData(message, asker)
  const reply = await parsing.catch(error => {
    if (message.type === 'typed_data' && error instanceof HttpError && error.kind === 'damaged') throw error
    return undefined
  })
  if (!reply) return {actions: await explainActions({type: 'text', reply: {action: null}, sender, origin})}

  const typedData = message.type === 'typed_data' && message.typedData
  const form = typedData ? ({type: 'typed_data', typedData} as const) : ({type: 'text'} as const)
  return {reply, actions: await explainActions({...form, reply, sender, origin})}
}

async function parseText({shown}: TextMessage, {sender, origin, $ctx}: Asker) {
  const chainId = origin === INTERNAL_REQUEST_ORIGIN ? Number($ctx?.chainId) : chainOfOrigin(origin).id
  const api = isTestnetChainId(chainId) ? testOpenapi : openapi
  return api.parseText({text: shown, address: sender, origin})
}

/** The remote API knows neither the legacy form nor testnets. */
async function parseTypedData({typedData, chain}: TypedMessage, {sender, origin}: Asker) {
  if (!typedData || chain?.isTestnet) return undefined
  return openapi.parseCommon({typed_data: signedPartOf(typedData), user_addr: sender, origin})
}
