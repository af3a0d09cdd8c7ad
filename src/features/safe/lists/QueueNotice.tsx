import type {ReactNode} from 'react'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {RcIconEmptyCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** In place of cards. The picture of an empty list stands for any other. */
export function QueueNotice({icon, text}: {icon?: ReactNode; text: string}) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={styles.notice}>
      {icon ?? <RcIconEmptyCC width={32} height={32} color={colors['neutral-body']} />}
      <Text style={styles.text}>{text}</Text>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  notice: {alignItems: 'center', gap: 12, paddingTop: 120, paddingHorizontal: 20},
  text: {...roundedFont(15, '400', 20), textAlign: 'center', color: colors['neutral-body']},
}))
