import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {ellipsisTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {ALIAS_ADDRESS} from './aliasAddresses'

const LONGEST_NAME = 30

/** The label of one of Ferno's own addresses. Only the address can tell: anybody can give a contract such a name. */
export function ownLabelOf(address: string): string | undefined {
  return ALIAS_ADDRESS[address.toLowerCase()]
}

/** How any other name of a receiver is shown. It is cut, so that the words beside it are always seen. */
export function shortContractName(name: string): string {
  return isolateDirection(ellipsisTokenSymbol(name.replace(/^Token: /, 'Token '), LONGEST_NAME))
}
