import {type StyleProp, View, type ViewStyle} from 'react-native'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const NetworkIcon = glyphIcon('network', {size: 48, strokeWidth: 1.25})

/** Stands in the middle of the room that a list without chains leaves. */
export function Empty({description, style}: {description: string; style?: StyleProp<ViewStyle>}) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={[styles.box, style]}>
      <NetworkIcon color={colors['neutral-body']} />
      <Text style={styles.description}>{description}</Text>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  box: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 20},
  description: {fontSize: 15, lineHeight: 20, textAlign: 'center', color: colors['neutral-body']},
}))
