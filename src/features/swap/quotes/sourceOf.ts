import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {DEX_WITH_WRAP} from '@/core/swap/dexCatalogue'
import {DEX_ENUM, type DexId} from '@/core/trade/dexes'

/** How the giver of a quote is shown. The contract that wraps a coin has the picture of the token that it gives. */
export function sourceOf(id: DexId, receiveToken: TokenItem, wrapName: string): {name: string; logo: string} {
  if (id === DEX_ENUM.WRAPTOKEN) return {name: wrapName, logo: receiveToken.logo_url}
  return DEX_WITH_WRAP[id] ?? {name: id, logo: ''}
}
