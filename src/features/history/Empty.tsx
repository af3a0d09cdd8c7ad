import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const HistoryIcon = glyphIcon('clock')

/** Stands in place of a history that has no transactions. */
export function Empty({title, style}: {title?: string; style?: StyleProp<ViewStyle>}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.box, style]}>
      <EmptyPicture Icon={HistoryIcon} />
      <Text style={styles.title}>{title ?? t('page.activities.signedTx.empty.title')}</Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  box: {alignItems: 'center', gap: 16, paddingTop: 200},
  title: {...roundedFont(16, '500', 20), textAlign: 'center', color: colors2024['neutral-body']},
}))
