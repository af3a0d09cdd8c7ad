import {useWindowDimensions} from 'react-native'

const SIZES = [28, 20]
const SMALLEST_SIZE = 15
/** Of a digit, as a share of the font's size. */
const DIGIT_WIDTH = 0.6
/** Points of the screen's width that the margins and the token field take. */
const BESIDE_AMOUNT = 224

/** A longer amount is written smaller, so that its digits stay in view beside the token field. */
export function useAmountFontSize(text: string): number {
  const room = useWindowDimensions().width - BESIDE_AMOUNT
  return SIZES.find(size => text.length * size * DIGIT_WIDTH <= room) ?? SMALLEST_SIZE
}
