import type {StyleProp, TextStyle} from 'react-native'
import {useTheme2024} from '../theme/useTheme2024'
import {HeaderTitleText} from './HeaderTitleText'
import {headerTitle2024} from './useStackScreenConfig'

/** For screens that set their header's title themselves. It looks like the titles of the others. */
export function HeaderTitleText2024({children, style}: {children: string; style?: StyleProp<TextStyle>}) {
  const {colors2024} = useTheme2024()
  return <HeaderTitleText style={[headerTitle2024(colors2024['neutral-title-1']), style]}>{children}</HeaderTitleText>
}
