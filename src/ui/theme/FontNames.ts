import {osName} from '@/platform/os'

/** The rounded families are one font file for each weight: such a text must not ask for a weight on top. */
const onIos = {
  sf_pro: 'SF Pro',
  sf_pro_rounded_bold: 'SFProRounded-Bold',
  sf_pro_rounded_regular: 'SFProRounded-Regular',
  sf_pro_rounded_medium: 'SFProRounded-Medium',
  sf_pro_rounded_heavy: 'SFProRounded-Heavy',
}

const onAndroid: typeof onIos = {
  sf_pro: 'Roboto',
  sf_pro_rounded_bold: 'SF-Pro-Rounded-Bold',
  sf_pro_rounded_regular: 'SF-Pro-Rounded-Regular',
  sf_pro_rounded_medium: 'SF-Pro-Rounded-Medium',
  sf_pro_rounded_heavy: 'SF-Pro-Rounded-Heavy',
}

export const FontNames = osName() === 'ios' ? onIos : onAndroid
