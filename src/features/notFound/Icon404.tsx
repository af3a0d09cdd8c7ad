/*
 * Draws a monitor glyph in the middle of a tinted disc, both coloured from the theme.
 */
import {View} from 'react-native'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const Monitor = glyphIcon('monitor', {size: 64, strokeWidth: 1.5})

export function Icon404() {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={styles.disc}>
      <Monitor color={colors2024['blue-light-1']} />
    </View>
  )
}

/**
 * The radius is half of 128, which makes the square a circle. The glyph of 64 leaves (128 - 64) /
 * 2 = 32 free on each side.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  disc: {
    width: 128,
    height: 128,
    borderRadius: 64,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors2024['blue-light-4'],
  },
}))
