/*
 * Shows the chosen stars in a modal and, below them, one of two endings: the feedback form if
 * `asksForFeedback` says so for that count, or else an invitation to rate in the store. Visibility
 * and the star count come from `useRateModal`, which the parts below call for themselves, so only
 * the balance text and the closing function are passed down.
 */
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import {asksForFeedback} from '@/core/settings/rating/rateModalState'
import {useRateModal} from '@/core/settings/rating/useRateModal'
import {osName} from '@/platform/os'
import {AboveKeyboard} from '@/ui/components/AboveKeyboard'
import {Button} from '@/ui/components/Button'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {useKeyboardShown} from '@/ui/hooks/useKeyboardShown'
import {AppLogo} from '@/ui/icons/AppLogo'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {FeedbackForm} from './FeedbackForm'
import {PressableStar, STAR_COUNTS} from './PressableStar'

/** On a lower screen the keyboard leaves no room for the logo. */
const ROOMY_HEIGHT = 700

/** Follows the choice of stars. Only its buttons close it, and the invitation goes with it for good. */
export function RateModal({totalBalanceText}: {totalBalanceText: string}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // The stars here only display `userStar`: with 3, the stars 1 to 3 are filled. They get no
  // `onPress`, and the row is announced as a single image with the count in its label.
  const {rateModalShown, userStar, toggleShowRateModal} = useRateModal()
  const isRoomy = useWindowDimensions().height > ROOMY_HEIGHT
  // While the keyboard is up, a window 667 high loses the logo and one 844 high keeps it; exactly
  // 700 counts as low. The hook must stay the first operand: behind `isRoomy ||` it would be
  // skipped on some renders, which React doesn't allow for hooks.
  const showsLogo = !useKeyboardShown() || isRoomy
  // Both endings get this same function, so cancelling dismisses the invitation just as sending or
  // rating does.
  const close = () => toggleShowRateModal(false, {disableExposureOnClose: true})
  return (
    <CentredModal
      visible={rateModalShown}
      label={t('page.nextComponent.rateModalTriggerOnHome.description')}
      overlayStyle={styles.backdrop}
    >
      <AboveKeyboard behavior={osName() === 'ios' ? 'padding' : 'height'} style={styles.room}>
        <AutoLockView style={styles.panel}>
          {showsLogo && (
            <View style={styles.logo}>
              <AppLogo size={67} />
            </View>
          )}
          <View
            accessible
            role="img"
            aria-label={t('page.nextComponent.rateModal.stars', {stars: userStar})}
            style={styles.stars}
          >
            {STAR_COUNTS.map(stars => (
              <PressableStar key={stars} isFilled={stars <= userStar} />
            ))}
          </View>
          {asksForFeedback(userStar) ? (
            <FeedbackForm totalBalanceText={totalBalanceText} onClose={close} />
          ) : (
            <StoreInvitation onClose={close} />
          )}
        </AutoLockView>
      </AboveKeyboard>
    </CentredModal>
  )
}

function StoreInvitation({onClose}: {onClose: () => void}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {openAppRateUrl} = useRateModal()
  // The suffix completes two translation keys, such as `descriptionIOS` and
  // `confirmButtonTitleIOS`. Any system other than iOS gets the Android texts.
  const store = osName() === 'ios' ? 'IOS' : 'Android'

  // The modal closes right after the store link is requested, without waiting for the outcome.
  function rateInStore() {
    openAppRateUrl()
    onClose()
  }

  return (
    <>
      <Text style={styles.invitation}>{`😄 ${t(`page.nextComponent.rateModal.description${store}`)}`}</Text>
      <Button title={t(`page.nextComponent.rateModal.confirmButtonTitle${store}`)} onPress={rateInStore} />
      <Button type="ghost" title={t('global.Cancel')} onPress={onClose} />
    </>
  )
}

/**
 * The dark theme needs the stronger backdrop, 0.85 against 0.4. The panel may shrink within the
 * room above the keyboard, and the text area of the feedback form gives way with it.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  backdrop: {backgroundColor: `rgba(0, 0, 0, ${isLight ? 0.4 : 0.85})`},
  room: {flex: 1, alignSelf: 'stretch', justifyContent: 'center'},
  panel: {flexShrink: 1, gap: 16, padding: 20, borderRadius: 20, backgroundColor: colors2024['neutral-bg-1']},
  logo: {alignSelf: 'center'},
  stars: {flexDirection: 'row', justifyContent: 'center', gap: 8},
  invitation: {...roundedFont(16, '500', 22), textAlign: 'center', color: colors2024['neutral-title-1']},
}))
