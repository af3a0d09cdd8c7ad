import {useRef, useState} from 'react'
import type {FlatList} from 'react-native'
import {
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import type {ListHandle} from '../assetList/ListScrolling'
import {useListDrag} from '../assetList/useListDrag'
import type {AddressRow} from './addressRows'

/** The header counts as gone when no more than this is left of it. */
const LAST_OF_HEADER = 10

/** Lets a header that lies over the two tabs move with the list of the active one. */
export function useScrollAsOne(activeIndex: number, headerHeight: number) {
  const [addressesRef, onAddressesScroll, addressesOffset] = useList<FlatList<AddressRow>>()
  const [assetsRef, onAssetsScroll, assetsOffset] = useList<ListHandle>()
  const [activeOffset, otherOffset] =
    activeIndex === 0 ? [addressesOffset, assetsOffset] : [assetsOffset, addressesOffset]

  const hidden = useDerivedValue(() => Math.min(activeOffset.get(), headerHeight))
  const headerStyle = useAnimatedStyle(() => ({transform: [{translateY: -hidden.get()}]}))
  const [isHeaderGone, setIsHeaderGone] = useState(false)
  useAnimatedReaction(
    () => hidden.get() > headerHeight - LAST_OF_HEADER,
    (isGone, wasGone) => {
      if (isGone !== wasGone) scheduleOnRN(setIsHeaderGone, isGone)
    },
  )

  const headerDrag = useListDrag(activeOffset, to =>
    (activeIndex === 0 ? addressesRef : assetsRef).current?.scrollToOffset(to),
  )

  /** Call it before the other tab comes into view, so that its list begins right under the header. */
  function alignOtherList() {
    const offset = Math.max(hidden.get(), 0)
    if (offset === headerHeight && otherOffset.get() >= offset) return
    const other = activeIndex === 0 ? assetsRef.current : addressesRef.current
    other?.scrollToOffset({offset, animated: false})
  }

  return {
    addressesRef,
    onAddressesScroll,
    assetsRef,
    onAssetsScroll,
    headerStyle,
    headerDrag,
    isHeaderGone,
    alignOtherList,
  }
}

function useList<Handle>() {
  const ref = useRef<Handle>(null)
  const offset = useSharedValue(0)
  const onScroll = useAnimatedScrollHandler(({contentOffset}) => offset.set(contentOffset.y))
  return [ref, onScroll, offset] as const
}
