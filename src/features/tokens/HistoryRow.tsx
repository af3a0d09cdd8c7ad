import type {ReactNode} from 'react'
import {type TextStyle, useWindowDimensions, View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {fitFontSize, fitLongestWord} from '@/ui/layout/fitFontSize'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** What the margins of a list and of its cards take of the screen's width. */
const MARGINS = 56
/** What the amounts may take of the rest. */
const AMOUNTS = 0.45
/** The picture and the gaps. */
const BESIDE_TITLE = 66
/** With the gap before it. */
const MARK = 22

interface HistoryRowProps {
  picture: ReactNode
  title: string
  /** Behind the title, such as a status. */
  mark?: ReactNode
  /** With whom it was. */
  subTitle?: ReactNode
  /** What moved. Beside an amount the title gives way. */
  upper?: ReactNode
  /** Beside the `subTitle`. */
  lower?: ReactNode
}

/** The layout of a transaction in every history. The card around it is the caller's. */
export function HistoryRow({picture, title, mark, subTitle, upper, lower}: HistoryRowProps) {
  const {styles} = useTheme2024({getStyle})
  const rowWidth = useWindowDimensions().width - MARGINS
  const amount = {maxWidth: rowWidth * AMOUNTS}
  const titleRoom = upper ? rowWidth * (1 - AMOUNTS) - BESIDE_TITLE - (mark ? MARK : 0) : rowWidth
  const fontSize = fitLongestWord(title, titleRoom, {largest: 17, smallest: 13})
  return (
    <View style={styles.row}>
      {picture}
      <View style={styles.lines}>
        <View style={styles.line}>
          <View style={styles.titleLine}>
            <Text numberOfLines={2} style={[styles.title, {fontSize}]}>
              {title}
            </Text>
            {mark}
          </View>
          <View style={amount}>{upper}</View>
        </View>
        <View style={styles.line}>
          <View style={styles.text}>
            {typeof subTitle === 'string' ? (
              <Text numberOfLines={2} style={styles.subTitle}>
                {subTitle}
              </Text>
            ) : (
              subTitle
            )}
          </View>
          <View style={amount}>{lower}</View>
        </View>
      </View>
    </View>
  )
}

/** One line at the right of a row. A long one gets smaller before it is cut. */
export function HistoryAmount({text, look}: {text: string; look: TextStyle & {fontSize: number}}) {
  const room = (useWindowDimensions().width - MARGINS) * AMOUNTS
  const fontSize = fitFontSize(text, room, {largest: look.fontSize, smallest: 12})
  return (
    <Text allowFontScaling={false} numberOfLines={1} style={[look, {fontSize, textAlign: 'right'}]}>
      {text}
    </Text>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  lines: {flex: 1, gap: 2},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  text: {flex: 1},
  titleLine: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 4},
  title: {...roundedFont(17, '700', 22), flexShrink: 1, color: colors2024['neutral-title-1']},
  subTitle: {...roundedFont(14, '500', 18), color: colors2024['neutral-foot']},
}))
