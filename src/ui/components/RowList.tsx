import {FlashList, type FlashListProps} from '@shopify/flash-list'
import {useWindowDimensions} from 'react-native'

/** A list of any length. Only the rows around the screen exist, and they are used again for others. */
export function RowList<Item>(props: FlashListProps<Item>) {
  // Enough for a fling: rows of one and a half screens are ready on both sides.
  const drawDistance = useWindowDimensions().height * 1.5
  return <FlashList drawDistance={drawDistance} {...props} />
}
