/*
 * Draws placeholders in the shapes of an asset row and of a pair of DeFi cards. Both are put
 * together from one skeleton block and take their frames from the shared row and card styles. A
 * style from the caller is applied last, to the outer frame.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {DEFI_ITEM_HEIGHT} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {cardStyle, rowStyle} from './rows/cardStyle'

interface LoaderProps {
  style?: StyleProp<ViewStyle>
}

/** Takes the place of a token or an NFT that loads. */
export function ItemLoader({style}: LoaderProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.row, style]}>
      <Block style={styles.logo} />
      <View style={[styles.bars, styles.filling]}>
        <Block style={{height: 20}} />
        <Block style={{width: 144, height: 18}} />
      </View>
    </View>
  )
}

/** Takes the place of two DeFi projects that load. */
export function DefiItemLoader({style}: LoaderProps) {
  const {styles} = useTheme2024({getStyle})
  // One element placed twice below. React allows that, since an element is only a description and
  // each place gets its own instance.
  const card = (
    <View style={styles.card}>
      <Block style={{width: 40, height: 40, borderRadius: 12}} />
      <View style={styles.bars}>
        <Block style={{maxWidth: 120, height: 20}} />
        <Block style={{width: 71, height: 18}} />
      </View>
    </View>
  )
  return (
    <View style={[styles.pair, style]}>
      {card}
      {card}
    </View>
  )
}

/**
 * The passed style comes after the shared one and can override it: the DeFi logo gets a radius of
 * 12 instead of 20. A block without a width stretches over its column.
 */
function Block({style}: LoaderProps) {
  const {styles} = useTheme2024({getStyle})
  return <CustomSkeleton speed={800} style={[styles.block, style]} />
}

/**
 * The logo takes 40 plus a margin of 3 on each side, so 46 in all.
 */
const getStyle = createGetStyles2024(theme => ({
  row: rowStyle(theme),
  pair: {flexDirection: 'row', gap: 12},
  card: {...cardStyle(theme), flex: 1, height: DEFI_ITEM_HEIGHT, justifyContent: 'space-between', padding: 12},
  // In the middle of the room that the real logo takes.
  logo: {width: 40, height: 40, margin: 3},
  bars: {gap: 4},
  filling: {flex: 1},
  block: {borderRadius: 20, backgroundColor: theme.colors2024['neutral-bg-4']},
}))
