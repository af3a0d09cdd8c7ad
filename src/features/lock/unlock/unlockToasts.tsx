import {toastIndicator, toastWithIcon} from '@/ui/classic/toast'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {makeThemeIconFromCC} from '@/ui/icons/themeIcons'

const RcIconInfoForToast = makeThemeIconFromCC(RcIconInfoCC, 'neutral-title2')

export function toastUnlocking() {
  return toastIndicator('Unlocking', {isTop: true, duration: 3000, hideOnPress: true})
}

let hideLast = () => {}

/** Takes the place of the toast before it. */
export function toastBiometricsFailed(text: string) {
  hideLast()
  hideLast = toastWithIcon(RcIconInfoForToast)(text)
}
