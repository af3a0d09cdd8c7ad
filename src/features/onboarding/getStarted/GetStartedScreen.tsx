/*
 * Shows the welcome frame with a single button and lets the account check decide what that button
 * may do. A held address makes the check reset navigation to Home, an empty wallet enables the
 * button, and a failed check puts a retry in its place. Before an answer is there the button is
 * already drawn, but disabled, so the layout does not jump.
 */
import {useTranslation} from 'react-i18next'
import {keyringService} from '@/core/container'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {osName} from '@/platform/os'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {redirectToAddAddressEntry} from '@/ui/navigation/redirectToAddAddressEntry'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {UnreadableWallet} from './UnreadableWallet'
import {useAccountCheck} from './useAccountCheck'
import {Welcome} from './Welcome'

/** The classic first screen, with one way on. */
export function GetStartedScreen() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const navigation = useFernoAppNavigation()
  const {result, checkAgain} = useAccountCheck(() => resetNavigationTo(navigation, 'Home'))

  function start() {
    // Locking only switches the check off: an earlier 'empty' stays and the button remains
    // enabled, so the lock has to be read again at the press.
    if (keyringService.isUnlocked()) redirectToAddAddressEntry()
    else navigate(RootNames.Unlock)
  }

  // On other systems the tag is false, which React draws as nothing.
  return (
    <Welcome tag={osName() === 'android' && <Text style={styles.tag}>{t('page.getStart.beta')}</Text>}>
      {result === 'failed' ? (
        <UnreadableWallet onRetry={checkAgain} />
      ) : (
        <Button title={t('page.getStart.start')} disabled={result !== 'empty'} onPress={start} />
      )}
    </Welcome>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  tag: {
    paddingHorizontal: 6,
    borderRadius: 4,
    fontSize: 12,
    lineHeight: 18,
    color: colors2024['brand-default'],
    backgroundColor: colors2024['brand-light-1'],
  },
}))
