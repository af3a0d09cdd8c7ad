import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView, type TouchableViewProps} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getPanelStyles} from './getPanelStyles'

const ChevronDown = glyphIcon('chevronDown', {size: 14, strokeWidth: 3})
const ChevronUp = glyphIcon('chevronUp', {size: 14, strokeWidth: 3})

interface DetailRowProps extends Omit<TouchableViewProps, 'style'> {
  label: string
}

/** A line of the panel: its label, and its value at the right. The whole line takes the press. */
export function DetailRow({label, children, ...touchable}: DetailRowProps) {
  const {styles} = useTheme2024({getStyle: getPanelStyles})
  return (
    <TouchableView {...touchable} style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.values}>{children}</View>
    </TouchableView>
  )
}

interface FoldingValueProps {
  isOpen: boolean
  isAlarming?: boolean
  text: string
}

/** A value with a chevron, in the brand's colour or in red. */
export function FoldingValue({isOpen, isAlarming, text}: FoldingValueProps) {
  const {styles, colors2024} = useTheme2024({getStyle: getPanelStyles})
  const color = colors2024[isAlarming ? 'red-default' : 'brand-default']
  return (
    <>
      <Text style={[styles.value, {color}]}>{text}</Text>
      <Chevron isOpen={isOpen} color={color} />
    </>
  )
}

export function Chevron({isOpen, color}: {isOpen: boolean; color: string}) {
  return isOpen ? <ChevronUp color={color} /> : <ChevronDown color={color} />
}
