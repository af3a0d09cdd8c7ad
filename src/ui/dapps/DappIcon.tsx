import {useState} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {Picture} from '@/platform/picture'
import {Text} from '../components/Text'
import {roundedFont} from '../theme/fontFaces'
import {ThemeColors} from '../theme/ThemeColors'
import {letterAvatar} from './letterAvatar'

interface DappIconProps {
  origin: string
  source?: {uri?: string}
  /** Gives it its size and corners. */
  style?: StyleProp<ViewStyle>
}

/** The logo of a site. A letter stands in its place until it has loaded, and when there is none. */
export function DappIcon({origin, source, style}: DappIconProps) {
  const uri = source?.uri
  const [loadedUri, setLoadedUri] = useState<string>()
  const showsLetter = !uri || uri !== loadedUri
  const {letter, color} = letterAvatar(origin)
  const height = StyleSheet.flatten(style)?.height
  const fontSize = typeof height === 'number' ? Math.round(height / 2) : 15
  return (
    <View aria-hidden style={[styles.box, style, showsLetter && {backgroundColor: color}]}>
      {showsLetter && <Text style={[roundedFont(fontSize, '700'), styles.letter]}>{letter}</Text>}
      {uri ? <Picture source={{uri}} fit="cover" onLoad={() => setLoadedUri(uri)} style={styles.logo} /> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  letter: {color: ThemeColors.light['neutral-title-1']},
  logo: {position: 'absolute', width: '100%', height: '100%'},
})
