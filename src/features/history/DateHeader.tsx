import {useTranslation} from 'react-i18next'
import type {StyleProp, TextStyle} from 'react-native'
import {formatTimestamp} from '@/core/foundation/format/time'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Stands above the first transaction of a day. The time is in milliseconds. */
export function DateHeader({time, style}: {time: number; style?: StyleProp<TextStyle>}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return <Text style={[styles.date, style]}>{formatTimestamp(time, t)}</Text>
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  date: {
    ...roundedFont(14, '700', 18),
    marginTop: 10,
    marginBottom: 8,
    marginLeft: 4,
    color: colors2024['neutral-body'],
  },
}))
