import type {StyleProp, TextStyle} from 'react-native'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {Text} from '@/ui/components/Text'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getRowTextStyles} from './rows/getRowTextStyles'

interface HistoryItemTokenPriceProps {
  amount: number
  singlePrice?: number
  style?: StyleProp<TextStyle>
}

/** What an amount was worth, if its price is known. */
export function HistoryItemTokenPrice({amount, singlePrice, style}: HistoryItemTokenPriceProps) {
  const {styles} = useTheme2024({getStyle: getRowTextStyles})
  if (!singlePrice) return null
  return <Text style={[styles.minor, style]}>{`≈${formatUsdValue(singlePrice * amount)}`}</Text>
}
