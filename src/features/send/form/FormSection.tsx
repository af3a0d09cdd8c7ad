/*
 * Lays out one titled part of the send form: a title line with an optional element at its end, and
 * the content below.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface FormSectionProps {
  title: string
  /** Stands at the end of the title's line. */
  aside?: ReactNode
  children: ReactNode
}

export function FormSection({title, aside, children}: FormSectionProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.section}>
      <View style={styles.titleLine}>
        <Text style={styles.title}>{title}</Text>
        {aside}
      </View>
      {children}
    </View>
  )
}

/**
 * `minHeight` gives title lines the same height with or without a small `aside`, and `flexShrink:
 * 0` keeps the title from being squeezed by a wide one.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  section: {marginBottom: 8},
  titleLine: {minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  title: {...roundedFont(16, '700', 20), flexShrink: 0, color: colors2024['neutral-title-1']},
}))
