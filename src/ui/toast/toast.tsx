import {View} from 'react-native'
import {RcIconErrorCC, RcIconInfoCC, RcIconTickCC} from '../icons/commonIcons'
import {FontNames} from '../theme/FontNames'
import {ThemeColors2024} from '../theme/ThemeColors2024'
import {Dots} from './Dots'
import {makeToasts, type ToastMessage} from './makeToasts'
import type {ToastOptions} from './toasts'

const colors = ThemeColors2024.light

const toasts = makeToasts({
  backgroundColor: colors['neutral-black'],
  contentColor: colors['neutral-title-2'],
  textStyle: {color: colors['neutral-title-2'], fontFamily: FontNames.sf_pro_rounded_bold},
  iconSize: 16,
  iconGap: 6,
  InfoIcon: RcIconInfoCC,
  SuccessIcon: RcIconTickCC,
  ErrorIcon: RcIconErrorCC,
})

/** Short reports of the 2024 design, from any code. Every operation returns a function that hides its toast. */
export const {toast, toastWithIcon, toastIndicator, toastLoading, toastLoadingSuccess} = toasts

export function toastWithDotAnimation(message?: ToastMessage, options?: ToastOptions) {
  return toasts.showPill(
    <View style={{flexDirection: 'row', alignItems: 'center'}}>
      {toasts.drawMessage(message, options)}
      <Dots color="neutral-title-2" style={{color: colors['neutral-title-2']}} />
    </View>,
    options,
  )
}
