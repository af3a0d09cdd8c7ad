import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {RcIconInfoCC, RcIconWarningCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** What the explained call does not tell of a transaction. */
export function Warning({text, isHint}: {text: string; isHint?: boolean}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const Icon = isHint ? RcIconInfoCC : RcIconWarningCC
  return (
    <View style={[styles.box, isHint && styles.hint]}>
      <Icon width={20} height={20} color={colors[isHint ? 'blue-default' : 'red-default']} />
      <Text role="alert" style={styles.text}>
        {text}
      </Text>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  box: {
    flexDirection: 'row',
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors['red-default'],
    backgroundColor: colors['red-light'],
  },
  hint: {borderColor: colors['blue-default'], backgroundColor: colors['blue-light-1']},
  text: {...roundedFont(14, '500', 20), flex: 1, minWidth: 0, color: colors['neutral-title-1']},
}))
