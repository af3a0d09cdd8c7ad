import {RcIconInfoCC, RcIconTickCC} from '../icons/commonIcons'
import {ThemeColors} from '../theme/ThemeColors'
import {makeToasts} from '../toast/makeToasts'

const colors = ThemeColors.light

/** Short reports of the classic design, from any code. Every operation returns a function that hides its toast. */
export const {toast, toastWithIcon, toastIndicator, toastLoading, toastLoadingSuccess} = makeToasts({
  backgroundColor: colors['neutral-black'],
  contentColor: colors['neutral-title-2'],
  textStyle: {color: colors['neutral-title-2'], maxWidth: 250},
  iconGap: 8,
  InfoIcon: RcIconInfoCC,
  SuccessIcon: RcIconTickCC,
  ErrorIcon: RcIconInfoCC,
})
