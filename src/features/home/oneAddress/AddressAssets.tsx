/*
 * Joins a scrolling list of assets with a bar of tabs that floats over it. The list reports its
 * offset, which moves the bar, and its top row, which tells the section to mark and whether a
 * toggle is pinned below the tabs. Presses go the other way: they close groups and ask
 * useScrollToRow for a row, which is looked up only after a delay.
 */
import {type ReactElement, useEffect, useEffectEvent, useRef, useState} from 'react'
import {View} from 'react-native'
import {GestureDetector} from 'react-native-gesture-handler'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import type {Account} from '@/core/accounts/Account'
import type {AssetRow} from '@/core/portfolio/rows/AssetRow'
import {ASSETS_SECTION_HEADER, ASSETS_SEPARATOR_HEIGHT, HEADER_TOP_AREA_HEIGHT} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetList} from '../assetList/AssetList'
import {FoldToggle} from '../assetList/FoldToggle'
import type {ListHandle} from '../assetList/ListScrolling'
import {laterOf, SECTIONS, type Section, sectionOf, startOf} from '../assetList/sections'
import type {FoldedGroups} from '../assetList/useAssetRows'
import {useListDrag} from '../assetList/useListDrag'
import {AssestAllHeader, type ChainFilter} from './AssestAllHeader'
import {useScrollPosition} from './useScrollPosition'

interface AddressAssetsProps {
  account: Account
  topArea: ReactElement
  rows: readonly AssetRow[]
  groups: FoldedGroups
  filter: ChainFilter
  onRefresh: () => void
  onReachTopStatusChange: (isAtTop: boolean) => void
}

const GAP_ABOVE_TABS = 17

/** The list of one address under its top area. The tabs between the two stay in view when the top area has left. */
export function AddressAssets(props: AddressAssetsProps) {
  const {account, topArea, rows, groups, filter, onRefresh} = props
  const {styles} = useTheme2024({getStyle})
  const {offset, onScroll, showsIndicator, isAtEnd} = useScrollPosition(props.onReachTopStatusChange)
  const [list, scrollTo] = useScrollToRow(rows)
  const tabsDrag = useListDrag(offset, to => list.current?.scrollToOffset(to))
  const [topRow, setTopRow] = useState<AssetRow['type']>()
  // The last tab pressed. It counts only while the list is at its end, where it is weighed against
  // the section of the top row.
  const [jumpedTo, setJumpedTo] = useState<Section>('token')
  const [topHeight, setTopHeight] = useState(HEADER_TOP_AREA_HEIGHT)
  // With a top area 200 high the bar starts at 200 + 17 = 217. An offset of 100 moves it to 117,
  // and from 217 on it stays at 0, the top edge.
  const tabsPlace = useAnimatedStyle(() => ({
    transform: [{translateY: Math.max(topHeight + GAP_ABOVE_TABS - offset.get(), 0)}],
  }))
  const section = sectionOf(topRow)
  // A short list ends before the section that was asked for has come to the top.
  const currentSection = isAtEnd ? laterOf(section, jumpedTo) : section
  const {foldedRow, toggleRow} = SECTIONS[section]

  // The search gets the rows as an argument, because those of this render may still hold the
  // groups that are being closed, and would give a wrong index.
  function jumpTo(target: Section) {
    setJumpedTo(target)
    groups.closeAll()
    scrollTo(closedRows => startOf(target, closedRows))
  }

  // The pinned toggle shows only while a folded row is at the top. Closing takes such rows away,
  // so the list is sent to the group's own toggle row.
  function closeGroup() {
    groups.toggle(section)
    scrollTo(closedRows => closedRows.findIndex(row => row.type === toggleRow))
  }

  const header = (
    <View style={styles.roomForTabs}>
      <View onLayout={({nativeEvent}) => setTopHeight(nativeEvent.layout.height)}>{topArea}</View>
    </View>
  )
  return (
    <View style={styles.body}>
      <AssetList
        ref={list}
        account={account}
        rows={rows}
        groups={groups}
        header={header}
        showsIndicator={showsIndicator}
        onScroll={onScroll}
        onRefresh={onRefresh}
        onTopRow={setTopRow}
      />
      <GestureDetector gesture={tabsDrag}>
        <Animated.View testID="asset-tabs" style={[styles.tabs, tabsPlace]}>
          <AssestAllHeader {...filter} currentSection={currentSection} onPress={jumpTo} />
          {topRow === foldedRow && (
            <View style={styles.pinnedToggle}>
              <FoldToggle section={section} groups={groups} onPress={closeGroup} />
            </View>
          )}
        </Animated.View>
      </GestureDetector>
    </View>
  )
}

/** Time for the list to lay out the rows that a closed group has left. */
const SCROLL_DELAY = 200

type FindRow = (rows: readonly AssetRow[]) => number

/** Gives the list's `ref`, and a function that scrolls to a row. The row is looked for once the list has settled. */
function useScrollToRow(rows: readonly AssetRow[]) {
  const list = useRef<ListHandle>(null)
  // Wrapped in an object because React would call a bare function given to the setter. Each call
  // also makes a new object, so the effect runs again even for the same search.
  const [request, setRequest] = useState<{find: FindRow}>()
  // As an effect event it sees the rows of the latest render when the timer fires, and new rows do
  // not restart the timer.
  const scroll = useEffectEvent((find: FindRow) => {
    // A search without a result gives -1, which becomes 0, the first row.
    const index = Math.max(find(rows), 0)
    // Above any other row there is room for the title of its section.
    const room = ASSETS_SECTION_HEADER + (index ? ASSETS_SECTION_HEADER : ASSETS_SEPARATOR_HEIGHT)
    void list.current?.scrollToIndex({index, viewOffset: -room, animated: true})
  })
  // A new request clears the timer of the one before, so of several quick presses only the last
  // one scrolls. Unmounting clears it too.
  useEffect(() => {
    if (!request) return
    const timer = setTimeout(() => scroll(request.find), SCROLL_DELAY)
    return () => clearTimeout(timer)
  }, [request])
  return [list, (find: FindRow) => setRequest({find})] as const
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  body: {flex: 1, overflow: 'hidden'},
  roomForTabs: {paddingBottom: GAP_ABOVE_TABS + ASSETS_SECTION_HEADER + ASSETS_SEPARATOR_HEIGHT},
  tabs: {position: 'absolute', top: 0, left: 0, right: 0},
  pinnedToggle: {
    paddingHorizontal: 16,
    paddingBottom: ASSETS_SEPARATOR_HEIGHT,
    backgroundColor: colors2024['neutral-bg-gray'],
  },
}))
