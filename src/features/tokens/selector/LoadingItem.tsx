/*
 * Draws skeleton blocks in the layout of a token row: one block at the left, a column that fills
 * the middle and a column aligned to the right. The card itself comes from the shared rowStyle.
 */
import {View} from 'react-native'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {rowStyle} from '../rows/cardStyle'

/** Takes the place of a token to choose. */
export function LoadingItem() {
  const {styles} = useTheme2024({getStyle})
  const block = (width: number, height: number) => <CustomSkeleton style={[styles.block, {width, height}]} />
  return (
    <View style={styles.row}>
      {block(36, 36)}
      <View style={styles.left}>
        {block(34, 20)}
        {block(70, 20)}
      </View>
      <View style={styles.right}>
        {block(70, 18)}
        {block(34, 18)}
      </View>
    </View>
  )
}

/**
 * The radius of 18 is half of 36, so the first block becomes a circle and the lines get fully
 * rounded ends.
 */
const getStyle = createGetStyles2024(theme => ({
  row: rowStyle(theme),
  left: {flex: 1, gap: 4},
  right: {alignItems: 'flex-end', gap: 4},
  block: {borderRadius: 18, backgroundColor: theme.colors2024['neutral-bg-4']},
}))
