import type {TokenItem} from '../api/TokenItem'
import {isolateDirection} from '../format/isolateDirection'

type Symbols = Partial<Pick<TokenItem, 'optimized_symbol' | 'display_symbol' | 'symbol'>>

/** The symbol that people see. */
export function getTokenSymbol(token?: Symbols | null): string {
  return token?.optimized_symbol || token?.display_symbol || token?.symbol || ''
}

export function ellipsisTokenSymbol(text: string, length?: number): string
export function ellipsisTokenSymbol(text?: string | null, length?: number): string | null | undefined
export function ellipsisTokenSymbol(text?: string | null, length = 6): string | null | undefined {
  return text && text.length > length ? `${text.slice(0, length)}...` : text
}

/** The symbol as approvals show it: cut short, and safe inside a sentence. */
export function shortSymbolOf(token?: Symbols | null): string {
  return isolateDirection(ellipsisTokenSymbol(getTokenSymbol(token)))
}
