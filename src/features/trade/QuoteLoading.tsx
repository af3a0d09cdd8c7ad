/*
 * Imitates a quote with two rows of skeleton blocks, the first led by a round one in place of the
 * logo. It takes no props, so a list repeats it for as many placeholders as it wants.
 */
import {View} from 'react-native'
import {Skeleton} from '@/ui/components/Skeleton'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Stands for one row of the list of quotes. */
export function QuoteLoading() {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Skeleton width={24} height={24} borderRadius={12} />
        <Skeleton width={70} height={18} />
        <Skeleton width={110} height={18} style={styles.right} />
      </View>
      <View style={styles.row}>
        <Skeleton width={80} height={14} />
        <Skeleton width={80} height={14} style={styles.right} />
      </View>
    </View>
  )
}

/**
 * The rows are 24 and 14 high, which with the gap of 10 makes 48, centred in the fixed 80. The
 * automatic margin pushes the last block of a row to the right edge.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    justifyContent: 'center',
    gap: 10,
    width: '100%',
    height: 80,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors2024['neutral-line'],
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  right: {marginLeft: 'auto'},
}))
