import {StyleSheet} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconEyeCloseCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface MaskContainerProps {
  masked: boolean
  text: string
  onPress: () => void
  /** In the card's colour. The dark mask lets what lies beneath show faintly. */
  isLight?: boolean
  textSize?: number
  logoSize?: number
  flexDirection?: 'row' | 'column'
  textGap?: number
}

/** Covers its parent until it is tapped. The parent must not draw the secret before that. */
export function MaskContainer(props: MaskContainerProps) {
  const {masked, text, onPress, isLight, textSize = 15, logoSize = 20, flexDirection = 'row', textGap = 4} = props
  const {styles, colors} = useThemeStyles(getStyles)
  if (!masked) return null
  const color = colors[isLight ? 'neutral-body' : 'neutral-title-2']
  return (
    <TouchableView
      pressOpacity={1}
      style={[StyleSheet.absoluteFill, styles.mask, isLight && styles.light, {flexDirection, gap: textGap}]}
      onPress={onPress}
    >
      <RcIconEyeCloseCC width={logoSize} height={logoSize} color={color} />
      <Text style={[styles.text, {fontSize: textSize, color}]}>{text}</Text>
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  mask: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderRadius: 8,
    backgroundColor: 'rgba(10, 10, 14, 0.95)',
  },
  light: {backgroundColor: colors['neutral-card-1']},
  text: {flexShrink: 1, textAlign: 'center'},
}))
