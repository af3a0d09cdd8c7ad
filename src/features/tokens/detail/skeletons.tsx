/*
 * Stands in for the header and the history of a token's details while they load. The sizes come
 * from the shared constants and the card look from the real history rows, so that little moves
 * when the content arrives. Both placeholders are built from the same bar.
 */
import {type DimensionValue, StyleSheet, View} from 'react-native'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {getHistoryItemStyles} from '../history/getHistoryItemStyles'
import {TOKEN_DETAIL_HISTORY_SIZES as SIZES} from './sizes'

export function SkeletonHistoryListOfTokenDetail() {
  // The look of a real history card. The local style comes after it and sets the height and side
  // padding.
  const {card} = useThemeStyles(getHistoryItemStyles).styles
  return [1, 2, 3, 4, 5].map(key => (
    <View key={key} style={[card, styles.card]}>
      <Bar width="50%" height={14} />
      <Bar width="100%" height={14} />
      <Bar width="100%" height={14} />
    </View>
  ))
}

export function SkeletonTokenDetailHeader() {
  return (
    <View style={styles.header}>
      <View style={styles.line}>
        <Bar width={SIZES.headerTokenLogo} height={SIZES.headerTokenLogo} />
        <Bar width={32} height={20} />
        <Bar width={100} height={20} />
      </View>
      <View style={styles.balance}>
        <Bar width={60} height={14} />
        <Bar width={80} height={24} />
      </View>
    </View>
  )
}

/**
 * A radius of half the height gives round ends. With equal sides, as for the logo of 24 by 24, the
 * bar becomes a circle.
 */
function Bar({width, height}: {width: DimensionValue; height: number}) {
  const backgroundColor = useThemeColors()['neutral-line']
  return <CustomSkeleton speed={600} style={{width, height, borderRadius: height / 2, backgroundColor}} />
}

const styles = StyleSheet.create({
  card: {height: 100, justifyContent: 'space-around', paddingHorizontal: 20},
  header: {height: SIZES.headerHeight, gap: 16},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  balance: {gap: 6},
})
