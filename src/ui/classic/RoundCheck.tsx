import {View} from 'react-native'
import {RcIconCheckCC} from '../icons/commonIcons'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'

/** A tick on a blue disc, or an empty ring. The row around it takes the press. */
export function RoundCheck({checked}: {checked: boolean}) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={[styles.ring, checked && styles.disc]}>
      {checked && <RcIconCheckCC width={14} height={14} color={colors['neutral-title-2']} />}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  ring: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 12,
    borderColor: colors['neutral-foot'],
  },
  disc: {borderColor: colors['blue-default'], backgroundColor: colors['blue-default']},
}))
