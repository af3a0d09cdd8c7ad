import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Which of how many steps, counted from 1. */
export function ProgressBar({amount, currentCount}: {amount: number; currentCount: number}) {
  const {styles} = useTheme2024({getStyle})
  const styleOf = (position: number) => {
    if (position === currentCount) return styles.current
    return position < currentCount ? styles.done : styles.ahead
  }
  return (
    <View style={styles.row}>
      {Array.from({length: amount}, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a step is its position
        <View key={index} style={[styles.bar, styleOf(index + 1)]} />
      ))}
      <Text style={styles.text}>{`${currentCount}/${amount}`}</Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, width: '100%', height: 26},
  bar: {flex: 1, height: 8, borderRadius: 4},
  done: {backgroundColor: colors2024['brand-default']},
  current: {backgroundColor: colors2024['brand-light-2']},
  ahead: {backgroundColor: colors2024['neutral-line']},
  text: {...roundedFont(12, '700', 16), marginLeft: 4, color: colors2024['brand-default']},
}))
