import {FlashList, type FlashListProps, type FlashListRef} from '@shopify/flash-list'
import type {Ref} from 'react'
import {StyleSheet, useWindowDimensions} from 'react-native'

/** For `maintainVisibleContentPosition`: rows that come in at the top are seen, not scrolled out of sight. */
export const NO_ANCHOR = {disabled: true}

/** A list of any length. Only the rows around the screen exist, and they are used again for others. */
export function RowList<Item>({style, ...props}: FlashListProps<Item> & {ref?: Ref<FlashListRef<Item>>}) {
  // Enough for a fling: rows of one and a half screens are ready on both sides.
  const drawDistance = useWindowDimensions().height * 1.5
  // An animated list is given its style as an array, which the library cannot read.
  return <FlashList drawDistance={drawDistance} {...props} style={StyleSheet.flatten(style)} />
}
