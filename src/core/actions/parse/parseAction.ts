import {isRecord} from '@/core/foundation/isRecord'
import type {ActionHeader, ParsedActionData} from '../ParsedActionData'
import type {ActionParseInput} from './ActionParseInput'
import {parseKind} from './kindParsers'

/** Turns the server's description of one action into the wallet's record. What fits no kind is a `contractCall`. */
export function parseAction(input: ActionParseInput): ParsedActionData {
  switch (input.type) {
    case 'transaction':
      return parseKind(input) ?? {contractCall: {}}
    case 'text':
      return {sender: input.sender, ...(parseKind(input) ?? {contractCall: {}})}
    case 'typed_data':
      return parseTypedDataAction(input)
  }
}

function parseTypedDataAction(input: ActionParseInput): ParsedActionData {
  const header = headerOf(input)
  const kind = parseKind(input)
  if (kind) return {...header, ...kind}
  // Without a contract to name there is no kind at all.
  if (!header.chainId || !header.contractId) return {...header, ...input}
  return {...header, actionType: header.actionType && 'contractCall', contractCall: {}}
}

function headerOf({sender, data: action, typedData}: ActionParseInput): ActionHeader {
  const payload: unknown = action?.data
  const header: ActionHeader = {sender, actionType: action?.type || null}
  if (isRecord(payload) && payload.brand !== undefined) header.brand = payload.brand
  const {verifyingContract, chainId} = typedData?.domain ?? {}
  if (verifyingContract && typeof verifyingContract === 'string') header.contractId = verifyingContract
  if (chainId) header.chainId = chainId
  return header
}
