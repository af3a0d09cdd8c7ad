/*
 * Draws a pressable line, a title and a chevron between two dotted rules, that flips a fold kept
 * by its owner. The state comes in as `open` and goes back as an update function. DottedRule also
 * serves on its own as a divider.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import Svg, {Line} from 'react-native-svg'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {Chevron} from './DetailRow'
import {getPanelStyles} from './getPanelStyles'

export interface Fold {
  open: boolean
  /**
   * Takes an updater and not a boolean, so a React state setter fits, and two presses before the
   * next render flip twice, from false to true and back to false.
   */
  setOpen: (update: (open: boolean) => boolean) => void
}

export function FoldHeader({open, setOpen}: Fold) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle: getPanelStyles})
  return (
    <TouchableView aria-expanded={open} onPress={() => setOpen(wasOpen => !wasOpen)} style={styles.row}>
      <DottedRule />
      <View style={styles.values}>
        <Text style={styles.label}>{t('page.bridge.showMore.title')}</Text>
        <Chevron isOpen={open} color={colors2024['neutral-foot']} />
      </View>
      <DottedRule />
    </TouchableView>
  )
}

/** Drawn, because phones cannot dot one side of a border. */
export function DottedRule() {
  const {colors2024} = useTheme2024()
  return (
    <View aria-hidden style={rule.box}>
      <Svg width="100%" height={2} style={StyleSheet.absoluteFill}>
        <Line x1={0} y1={1} x2="100%" y2={1} stroke={colors2024['neutral-info']} strokeDasharray="2 4" />
      </Svg>
    </View>
  )
}

/**
 * Growing equally, the two rules share the width that the title leaves. The line runs at y 1 in a
 * height of 2, so its stroke, 1 wide by default, is not clipped.
 */
const rule = StyleSheet.create({box: {flexGrow: 1, height: 2}})
