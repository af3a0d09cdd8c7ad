import {useWindowDimensions} from 'react-native'
import {fitFontSize} from '@/ui/layout/fitFontSize'

/** Points of the screen's width that the margins and the token field take. */
const BESIDE_AMOUNT = 224

/** A longer amount is written smaller, so that its digits stay in view beside the token field. */
export function useAmountFontSize(text: string): number {
  const room = useWindowDimensions().width - BESIDE_AMOUNT
  return fitFontSize(text, room, {largest: 28, smallest: 12})
}
