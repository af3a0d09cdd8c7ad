/*
 * Draws a message and a retry button without any state of its own. The press asks the wallet
 * again, and while that runs the result is 'asking', so the calling screen shows its disabled
 * controls here instead.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Nobody knows what the wallet holds, so nothing new is offered in its place. */
export function UnreadableWallet({onRetry}: {onRetry: () => void}) {
  const {styles} = useTheme2024({getStyle})
  // These texts belong to the unlock and seed phrase pages: a change to them shows here too.
  const {t} = useTranslation()
  return (
    <>
      <View role="alert" style={styles.message}>
        <Text style={styles.title}>{t('page.unlock.vault.closedTitle')}</Text>
        <Text style={styles.text}>{t('page.unlock.vault.closed')}</Text>
      </View>
      <Button title={t('page.newAddress.seedPhrase.backupFailedButton')} onPress={onRetry} />
    </>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  message: {gap: 4},
  title: {...roundedFont(17, '700', 22), textAlign: 'center'},
  text: {...roundedFont(14, '400', 20), textAlign: 'center', color: colors2024['neutral-foot']},
}))
