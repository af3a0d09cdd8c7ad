import type {FlashListRef} from '@shopify/flash-list'
import type {Ref} from 'react'
import type {ScrollHandlerProcessed} from 'react-native-reanimated'
import type {AssetRow} from '@/core/portfolio/rows/AssetRow'

export type ListHandle = FlashListRef<AssetRow>

/** What a screen needs to move its header with the list. */
export interface ListScrolling {
  ref?: Ref<ListHandle>
  /** From `useAnimatedScrollHandler`. */
  onScroll?: ScrollHandlerProcessed
  /** Height of the header that lies over the list. */
  topPadding?: number
  /** Lets a short list scroll far enough to push that header away. */
  minContentHeight?: number
}
