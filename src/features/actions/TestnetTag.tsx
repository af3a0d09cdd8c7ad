/*
 * Draws a tilted, faded label over whatever surrounds it. The caller's `style` is applied after
 * the stamp's own, so it can override any of it.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** The stamp over an approval on a custom network. `style` places it; presses go through it. */
export function TestnetTag({style}: {style?: StyleProp<ViewStyle>}) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={[styles.stamp, style]}>
      <Text style={styles.text}>{t('component.PillsSwitch.NetSwitchTabs.testnet')}</Text>
    </View>
  )
}

/**
 * Absolute positioning keeps the stamp from taking room in the layout. No offsets are set here, so
 * its place depends on the `style` that is passed in.
 */
const getStyles = createGetStyles(colors => ({
  stamp: {
    position: 'absolute',
    pointerEvents: 'none',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: colors['neutral-title-1'],
    opacity: 0.3,
    transform: [{rotate: '-23deg'}],
  },
  text: {...roundedFont(20, '700', 24), color: colors['neutral-title-1']},
}))
