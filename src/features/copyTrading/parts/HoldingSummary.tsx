import {type StyleProp, View, type ViewStyle} from 'react-native'
import {formatUsdValueKMB, formatUsdValueKMBWithSign} from '@/core/portfolio/display/formatUsdValueKMB'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {trendColor} from './looks'

interface Holding {
  label: string
  /** US dollars, as the profit. */
  value: number
  /** The value lacks what nobody prices. */
  hasUnpriced: boolean
  /** Absent when it is not known. */
  profit: number | undefined
}

/** What copied buys are worth, and behind it what they have earned. */
export function HoldingLine({label, value, hasUnpriced, profit}: Holding) {
  const {styles, ...theme} = useTheme2024({getStyle})
  const known = formatUsdValueKMB(value)
  const atLeast = value > 0 ? `≥ ${known}` : '-'
  return (
    <Text style={styles.line}>
      {`${label}: `}
      <Text style={styles.figure}>{hasUnpriced ? atLeast : known}</Text>
      {profit !== undefined && profit !== 0 && (
        <Text style={[styles.figure, {color: trendColor(theme, profit)}]}>
          {` (${formatUsdValueKMBWithSign(profit)})`}
        </Text>
      )}
    </Text>
  )
}

/** The same in a box, which is green unless there is a loss, or may be one. */
export function HoldingSummary({style, ...holding}: Holding & {style?: StyleProp<ViewStyle>}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.box, (holding.profit ?? -1) < 0 && styles.neutral, style]}>
      <HoldingLine {...holding} />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  line: {...roundedFont(14, '500', 20), flexShrink: 1, textAlign: 'center', color: colors2024['neutral-body']},
  figure: {...roundedFont(14, '700', 20), color: colors2024['neutral-title-1']},
  box: {padding: 12, borderRadius: 12, backgroundColor: colors2024['green-light-4']},
  neutral: {backgroundColor: colors2024['neutral-bg-5']},
}))
