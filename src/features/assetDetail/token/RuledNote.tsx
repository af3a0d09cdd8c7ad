/*
 * Draws a short centred text, with an optional icon before it, between two lines that fill the
 * rest of the row.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** A few words between two thin lines. */
export function RuledNote({text, icon}: {text: string; icon?: ReactNode}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.row}>
      <View style={styles.rule} />
      {icon}
      <Text style={styles.text}>{text}</Text>
      <View style={styles.rule} />
    </View>
  )
}

/**
 * Both rules have `flex: 1`, so they split the free width equally and keep the words in the
 * middle. The text may shrink, which lets a long translation wrap instead of pushing the rules out
 * of the row.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  row: {minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 6},
  rule: {
    flex: 1,
    height: 1,
    marginHorizontal: 4,
    backgroundColor: colors2024[isLight ? 'neutral-line' : 'neutral-bg-4'],
  },
  text: {...roundedFont(14, '500', 18), flexShrink: 1, textAlign: 'center', color: colors2024['neutral-body']},
}))
