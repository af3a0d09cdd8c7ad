/*
 * Draws a card with three grey bars, the middle one longer and thicker, as a still outline of a
 * history row.
 */
import {View} from 'react-native'
import {Skeleton} from '@/ui/components/Skeleton'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** Takes the place of a row that loads. */
export function SkeletonCard() {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={styles.card}>
      <Skeleton width={161} height={14} style={[styles.bar, {marginBottom: 12}]} />
      <Skeleton width={225} height={18} style={[styles.bar, {marginBottom: 16}]} />
      <Skeleton width={161} height={14} style={styles.bar} />
    </View>
  )
}

/**
 * The grey of the bars is translucent, so it tints the card's colour and one value serves every
 * theme.
 */
const getStyles = createGetStyles(colors => ({
  card: {marginBottom: 8, padding: 12, borderRadius: 6, backgroundColor: colors['neutral-card1']},
  bar: {backgroundColor: 'rgba(190,190,190,0.2)'},
}))
