import type {StyleProp, TextStyle} from 'react-native'
import {splitAtMatches} from '@/core/foundation/format/splitAtMatches'
import {useTheme2024} from '../theme/useTheme2024'
import {Text, type TextProps} from './Text'

interface HighlightTextProps extends Omit<TextProps, 'children'> {
  textToHighlight: string
  /** Found in any letter case. An empty word finds nothing. */
  searchWords: readonly string[]
  /** Of the matches, which are in the brand's colour without it. */
  highlightStyle?: StyleProp<TextStyle>
}

/** A text in which the words that were searched for stand out. */
export function HighlightText({textToHighlight, searchWords, highlightStyle, ...text}: HighlightTextProps) {
  const parts = splitAtMatches(textToHighlight, searchWords)
  if (parts.length === 1) return <Text {...text}>{textToHighlight}</Text>
  return (
    <Text {...text}>
      {parts.map((part, index) =>
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no identity but their place
        index % 2 ? <Match key={index} text={part} style={highlightStyle} /> : part,
      )}
    </Text>
  )
}

function Match({text, style}: {text: string; style: StyleProp<TextStyle>}) {
  const {colors2024} = useTheme2024()
  return <Text style={style ?? {color: colors2024['brand-default']}}>{text}</Text>
}
