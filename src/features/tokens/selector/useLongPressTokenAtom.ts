import {atom, useAtom} from 'jotai'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {PillLook} from './PillFace'

export interface LongPressedToken {
  tokenItem: TokenItem
  /** Of the pressed field, in the window. */
  position: {x: number; y: number; height: number}
  look: PillLook
}

const longPressTokenAtom = atom<LongPressedToken | null>(null)

/** The token whose preview is shown, if any. */
export function useLongPressTokenAtom() {
  return useAtom(longPressTokenAtom)
}
