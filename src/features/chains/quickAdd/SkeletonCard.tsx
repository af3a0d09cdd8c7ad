import {View} from 'react-native'
import {Skeleton} from '@/ui/components/Skeleton'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** Takes the place of the rows of networks that are loading. */
export function SkeletonCard({rows = 1}: {rows?: number}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View aria-busy style={styles.card}>
      {[...Array(rows).keys()].map(row => (
        <View key={row} style={styles.row}>
          <Skeleton width={32} height={32} borderRadius={16} style={styles.shape} />
          <View style={styles.bars}>
            <Skeleton width={80} height={16} style={styles.shape} />
            <Skeleton width={145} height={14} style={styles.shape} />
          </View>
        </View>
      ))}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {borderRadius: 6, backgroundColor: colors['neutral-card-2']},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 14},
  bars: {gap: 6},
  shape: {backgroundColor: 'rgba(190, 190, 190, 0.2)'},
}))
