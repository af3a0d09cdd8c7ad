/*
 * Draws a sheet's title in the shared sheet styles and marks it as a heading for screen readers;
 * the caller's style comes last and wins.
 */
import type {StyleProp, TextStyle} from 'react-native'
import {Text} from '../components/Text'
import {useThemeStyles} from '../theme/useThemeStyles'
import {getBottomSheetHandleStyles} from './parts/getBottomSheetHandleStyles'

export function AppBottomSheetModalTitle({title, style}: {title: string; style?: StyleProp<TextStyle>}) {
  const {styles} = useThemeStyles(getBottomSheetHandleStyles)
  return (
    <Text role="heading" style={[styles.title, style]}>
      {title}
    </Text>
  )
}
