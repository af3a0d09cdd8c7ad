/*
 * Writes a day's change on one line, green for a gain and red for a loss.
 */
import type {Change} from '@/core/portfolio/curves/ChartPoint'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** A gain or a loss in per cent, and with `change` also in dollars. */
export function DayChange({isLoss, changePercent, change}: Change & {change?: string}) {
  const {styles} = useTheme2024({getStyle})
  // The sign comes from `isLoss` alone, so both amounts must arrive without one: a loss of
  // `20.00%` and `$20` reads `-20.00%(-$20)`.
  const sign = isLoss ? '-' : '+'
  return (
    <Text numberOfLines={1} allowFontScaling={false} style={[styles.change, isLoss && styles.loss]}>
      {`${sign}${changePercent}${change ? `(${sign}${change})` : ''}`}
    </Text>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  change: {...roundedFont(16, '700', 22), flexShrink: 1, color: colors2024['green-default']},
  loss: {color: colors2024['red-default']},
}))
