import {StyleSheet} from 'react-native'
import {roundedFont} from '@/ui/theme/fontFaces'

/** The buttons of the footer's row, and the imitation that stands in for one while free gas sweeps across it. */
export const footerButtonStyles = StyleSheet.create({
  button: {height: 48},
  title: roundedFont(16, '700', 20),
})
