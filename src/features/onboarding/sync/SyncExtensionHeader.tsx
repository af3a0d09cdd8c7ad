import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const RcIconExtensionCC = glyphIcon('monitor')

/** A new user is told that the extension's password becomes the wallet's. */
export function SyncExtensionHeader({newUser}: {newUser: boolean}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  return (
    <View style={styles.header}>
      <View style={styles.logo}>
        <RcIconExtensionCC width={32} height={32} color={colors2024['brand-default']} />
      </View>
      <Text role="heading" style={styles.title}>
        {t('page.syncExtension.verifyWithPassword')}
      </Text>
      <Text style={styles.tip}>{t(`page.syncExtension.${newUser ? 'newUserVerify' : 'verifyTips'}`)}</Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  header: {alignItems: 'center', gap: 12},
  logo: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: colors2024['brand-light-1'],
  },
  title: {...roundedFont(20, '700', 26), textAlign: 'center', color: colors2024['neutral-title-1']},
  tip: {...roundedFont(16, '400', 22), textAlign: 'center', color: colors2024['neutral-body']},
}))
