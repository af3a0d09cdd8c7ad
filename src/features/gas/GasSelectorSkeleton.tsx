/*
 * Draws a card of grey bars as a placeholder, with one bar for a heading and a row of four below
 * it.
 */
import {StyleSheet, View} from 'react-native'
import {Card} from '@/features/actions/Card'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {useThemeColors} from '@/ui/theme/useThemeColors'

/**
 * The names are only keys. Four bars of 22% take 88% of the row, and the remaining 12% is spread
 * as three gaps of 4%.
 */
const LEVELS = ['slow', 'normal', 'fast', 'custom']

export function GasSelectorSkeleton() {
  const backgroundColor = useThemeColors()['neutral-line']
  return (
    <Card style={styles.card}>
      <CustomSkeleton style={{width: 120, height: 18, backgroundColor}} />
      <View style={styles.levels}>
        {LEVELS.map(level => (
          <CustomSkeleton key={level} style={{width: '22%', height: 52, backgroundColor}} />
        ))}
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: {gap: 12, padding: 16},
  levels: {flexDirection: 'row', justifyContent: 'space-between'},
})
