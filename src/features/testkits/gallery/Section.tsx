/*
 * Gives gallery entries their common frame: a titled column, and a row for small things that wraps
 * when the width runs out.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * The title is also the test ID, so two sections with the same title can't be told apart by it.
 */
export function Section({title, children}: {title: string; children: ReactNode}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.section} testID={title}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  )
}

/** Things beside each other. */
export function Row({children}: {children: ReactNode}) {
  // Items are centred on each other, as their heights may differ.
  const {styles} = useTheme2024({getStyle})
  return <View style={styles.row}>{children}</View>
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  section: {gap: 12, paddingBottom: 32},
  title: {...roundedFont(13, '700', 16), color: colors2024['neutral-secondary']},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12},
}))
