import {t} from '@/i18n'
import {toast, toastIndicator, toastWithIcon} from '@/ui/classic/toast'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {makeThemeIconFromCC} from '@/ui/icons/themeIcons'

const RcIconInfoForToast = makeThemeIconFromCC(RcIconInfoCC, 'neutral-title2')

export function toastUnlocking() {
  return toastIndicator(t('page.unlock.unlocking'), {isTop: true, duration: 3000, hideOnPress: true})
}

let hideLast = () => {}

/** Takes the place of the failure before it. */
export function toastBiometricsFailed(text: string) {
  hideLast()
  hideLast = toastWithIcon(RcIconInfoForToast)(text)
}

/** Takes the place of the failure before it. */
export function toastPasswordFailed(text: string) {
  hideLast()
  hideLast = toast.show(text)
}

/** With the next attempt, and once the wallet is open, what went wrong before is no longer true. */
export function hideUnlockFailure() {
  hideLast()
}
