import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {ellipsisTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {ALIAS_ADDRESS} from './aliasAddresses'

const LONGEST_NAME = 30

/** The name is that of one of Ferno's own addresses. */
export function isLabelName(name?: string | null): boolean {
  return Object.values(ALIAS_ADDRESS).some(label => label === name)
}

/** How any other name of a receiver is shown. It is cut, so that the words behind it are always seen. */
export function contractNameText(name: string): string {
  const shortName = ellipsisTokenSymbol(name.replace(/^Token: /, 'Token '), LONGEST_NAME)
  return `${isolateDirection(shortName)} contract address`
}
