/*
 * Lays a header with the chart and the tab bar over two pages, the address list and the holdings.
 * `useScrollAsOne` ties the scrolling of both lists to the header's position, and each list leaves
 * room at its top for that header. When the chart has gone, the tab bar gets a background and the
 * parent is told. A flag outside React, `isTabsSwiping`, is true for the length of a swipe between
 * the pages.
 */
import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {GestureDetector} from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import {LEADING_ACCOUNTS, useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useGlobalStatus} from '@/core/foundation/connectivity/useGlobalStatus'
import {isTabsSwiping} from '@/core/foundation/navigation/isTabsSwiping'
import {CustomMaterialTabBar, TAB_BAR_HEIGHT} from '@/ui/components/CustomMaterialTabBar'
import {Pages} from '@/ui/components/Pages'
import {Portfolios} from '../assetList/Portfolios'
import type {NetWorth} from '../netWorth/useNetWorth'
import {AddressList} from './AddressList'
import {MultiChart, multiChartHeight} from './MultiChart'
import {useScrollAsOne} from './useScrollAsOne'

interface MultiAssetsProps {
  netWorth: NetWorth
  /** Of the tab bar while rows pass under it. */
  backgroundColor: string
  /** Hears whether the chart is in view. */
  onReachTopStatusChange: (isInView: boolean) => void
}

/** The chart over two tabs, the addresses and what they hold. The chart scrolls away, and the tab bar stays. */
export function MultiAssets({netWorth, backgroundColor, onReachTopStatusChange}: MultiAssetsProps) {
  const {isDisConnnect} = useGlobalStatus()
  const routes = useTabs()
  const [index, setIndex] = useState(0)
  const window = useWindowDimensions()
  // The window's height serves until `onLayout` reports the real one.
  const [height, setHeight] = useState(window.height)
  const chartHeight = multiChartHeight(isDisConnnect)
  // `alignOtherList` has to run before the other page comes into view, hence the calls at the
  // start of a swipe and on a tab press.
  const {addressesRef, assetsRef, isHeaderGone, alignOtherList, ...scroll} = useScrollAsOne(index, chartHeight)

  // Runs on mount as well, so the parent hears the first state without any scrolling.
  useEffect(() => onReachTopStatusChange(!isHeaderGone), [isHeaderGone, onReachTopStatusChange])
  // Returns `endSwipe` as the cleanup. Unmounting in the middle of a swipe would otherwise leave
  // the shared flag true.
  useEffect(() => endSwipe, [])

  // The minimum height lets even an empty list scroll the whole chart away. With a body of 700 and
  // a chart of 200, the content is at least 900 high and can move by 200. The top padding adds the
  // tab bar, which lies over the rows too.
  const room = {topPadding: chartHeight + TAB_BAR_HEIGHT, minContentHeight: height + chartHeight}
  return (
    <View style={styles.body} onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}>
      <Pages
        navigationState={{index, routes}}
        initialLayout={{width: window.width}}
        onIndexChange={setIndex}
        onSwipeStart={() => {
          startSwipe()
          alignOtherList()
        }}
        onSwipeEnd={endSwipe}
        renderTabBar={tabs => (
          <GestureDetector gesture={scroll.headerDrag}>
            {/* In the browser an animated view loses `pointerEvents` from its style. */}
            <Animated.View pointerEvents="box-none" style={[styles.header, scroll.headerStyle]}>
              <MultiChart data={netWorth} isDisConnnect={isDisConnnect} />
              <View style={isHeaderGone && {backgroundColor}}>
                <CustomMaterialTabBar {...tabs} onTabPress={alignOtherList} />
              </View>
            </Animated.View>
          </GestureDetector>
        )}
        renderScene={({route}) =>
          route.key === 'address' ? (
            <AddressList {...room} ref={addressesRef} onScroll={scroll.onAddressesScroll} />
          ) : (
            <Portfolios {...room} ref={assetsRef} onScroll={scroll.onAssetsScroll} isFocused={index === 1} />
          )
        }
      />
    </View>
  )
}

function useTabs() {
  const {t} = useTranslation()
  // Capped like the list of cards, so the number in the title matches the cards shown. At 0 the
  // brackets are dropped.
  const count = Math.min(useAccountInfo().list.length, LEADING_ACCOUNTS)
  const wallets = t('page.multiAddressAssets.tabs.wallet', {count})
  return [
    {key: 'address', title: count ? `${wallets} (${count})` : wallets},
    {key: 'portfolios', title: t('page.multiAddressAssets.tabs.portfolio')},
  ]
}

/**
 * Writes to a value shared by the whole app, so each start needs its `endSwipe`.
 */
function startSwipe() {
  isTabsSwiping.value = true
}

function endSwipe() {
  isTabsSwiping.value = false
}

const styles = StyleSheet.create({
  body: {flex: 1},
  header: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1},
})
