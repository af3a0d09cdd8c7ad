import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {ageText} from '@/core/safe/queue/ageText'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface QueueCardProps {
  /** When it entered the queue. */
  date: string
  nonce?: number
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The frame of a queued transaction or message. */
export function QueueCard({date, nonce, style, children}: QueueCardProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  return (
    <View testID="queue-card" style={[styles.card, style]}>
      <View style={styles.header}>
        <Text style={styles.note}>{ageText(date, t)}</Text>
        {nonce !== undefined && <Text style={styles.note}>{`${t('global.nonce')}: ${nonce}`}</Text>}
      </View>
      {children}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {gap: 12, padding: 16, borderRadius: 8, backgroundColor: colors['neutral-card-1']},
  header: {flexDirection: 'row', justifyContent: 'space-between'},
  note: {...roundedFont(13, '400', 16), color: colors['neutral-foot']},
}))
