/*
 * Shows a picture with a centred line of text where a list has no rows.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const InboxIcon = glyphIcon('inbox')

/**
 * Only a missing text falls back to the general "no data" message. An empty string is kept and
 * leaves the line blank, because `??` does not replace it.
 */
export function EmptyList({text}: {text?: string}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.box}>
      <EmptyPicture Icon={InboxIcon} />
      <Text style={styles.text}>{text ?? t('page.copyTrading.noData')}</Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  box: {alignItems: 'center', gap: 16, paddingTop: 80},
  text: {...roundedFont(16, '500', 20), textAlign: 'center', color: colors2024['neutral-body']},
}))
