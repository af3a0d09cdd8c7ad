/*
 * Gives the steps of the backup sheet one frame, with title and tip above, a content area that
 * takes the remaining height, and a footer. ReadRisk and the views of SeedPhrase fill it, so the
 * button stays at the same height from step to step. It holds no state.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface BackupStepProps {
  title: string
  /**
   * A node and not a string, because the word check sets coloured positions into its sentence. It
   * is drawn inside a Text, so nested texts flow on in the line.
   */
  tip: ReactNode
  children: ReactNode
  /** At the bottom of the sheet; its place stays free without it. */
  button?: ReactNode
}

/** One step of the backup sheet. */
export function BackupStep({title, tip, children, button}: BackupStepProps) {
  const {styles} = useTheme2024({getStyle})
  // Without a button the footer still takes 28 above, 56 of its own and 56 below, 140 in all, plus
  // this offset.
  const {androidOnlyBottomOffset} = useSafeSizes()
  return (
    <View style={styles.step}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.tip}>{tip}</Text>
      <View style={styles.content}>{children}</View>
      <View style={[styles.footer, {marginBottom: 56 + androidOnlyBottomOffset}]}>{button}</View>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  step: {flex: 1, paddingHorizontal: 20},
  title: {...roundedFont(20, '900', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  tip: {
    ...roundedFont(16, '400', 22),
    marginTop: 8,
    marginBottom: 20,
    textAlign: 'center',
    color: colors2024['neutral-foot'],
  },
  content: {flex: 1},
  footer: {height: 56, marginTop: 28},
}))
