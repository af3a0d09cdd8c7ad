/*
 * Shows a card that invites the person to log in: a logo, two lines set as one quotation, and a
 * button. It keeps no state and starts no login, but hands the press to the parent. The quotation
 * marks are nested texts, so they flow with the words while having a size and colour of their own.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {GasAccountBlueLogo, GasAccountWrapperBg} from '../parts/cardPictures'

/** Keeps the closing mark on the line of the last word. */
const NO_BREAK = '\u00a0'

/**
 * The opening mark stands before the title and the closing one after the description, so the
 * translations should bring no marks themselves.
 */
export function GasAccountLoginCard({onLoginPress}: {onLoginPress: () => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <GasAccountWrapperBg>
      <GasAccountBlueLogo size={50} />
      <View style={styles.lines}>
        <Text style={styles.line}>
          <Text style={styles.quote}>“ </Text>
          {t('component.gasAccount.loginInTip.title')}
        </Text>
        <Text style={styles.line}>
          {t('component.gasAccount.loginInTip.desc')}
          <Text style={styles.quote}>{NO_BREAK}”</Text>
        </Text>
      </View>
      <Button title={t('component.gasAccount.loginInTip.login')} buttonStyle={styles.button} onPress={onLoginPress} />
    </GasAccountWrapperBg>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  lines: {gap: 6, marginBottom: 12},
  line: {...roundedFont(18, '700', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  quote: {...roundedFont(24, '800', 24), color: colors2024['brand-default']},
  // Some languages need two lines.
  button: {height: 'auto', minHeight: 52, paddingVertical: 8},
}))
