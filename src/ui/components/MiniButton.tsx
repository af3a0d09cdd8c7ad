import type {ReactNode} from 'react'
import type {StyleProp, TextStyle} from 'react-native'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {Text} from './Text'
import {TouchableView, type TouchableViewProps} from './TouchableView'

interface MiniButtonProps extends TouchableViewProps {
  title?: ReactNode
  textStyle?: StyleProp<TextStyle>
}

export function MiniButton({title, children, textStyle, style, ...props}: MiniButtonProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView hitSlop={10} {...props} style={[styles.button, style]}>
      <Text style={[styles.text, textStyle]}>{title || children}</Text>
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  button: {paddingVertical: 4, paddingHorizontal: 8, borderRadius: 4, backgroundColor: colors2024['brand-light-2']},
  text: {...roundedFont(14, '700'), color: colors2024['brand-default']},
}))
