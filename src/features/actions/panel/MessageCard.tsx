import type {ReactNode} from 'react'
import {View} from 'react-native'
// Unlike React Native's own, it keeps its swipes from the sheet around it.
import {ScrollView} from 'react-native-gesture-handler'
import Svg, {Line} from 'react-native-svg'
import {drawablePieces} from '@/core/foundation/format/drawablePieces'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Card} from '../Card'

/** What is signed, word for word. */
export function MessageCard({title, message}: {title: string; message: string}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <Card style={styles.card}>
      <MessageBox message={message} height={320}>
        <View style={styles.titleLine}>
          <Dashes />
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <Dashes />
        </View>
      </MessageBox>
    </Card>
  )
}

/** A text of any length in a box that scrolls. The children stand above it. */
export function MessageBox({message, height, children}: {message: string; height?: number; children?: ReactNode}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <ScrollView nestedScrollEnabled tabIndex={0} style={{height}} contentContainerStyle={styles.content}>
      {children}
      <View>
        {drawablePieces(message).map((piece, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no identity but their place
          <Text key={index} selectable style={styles.message}>
            {piece}
          </Text>
        ))}
      </View>
    </ScrollView>
  )
}

/** Phones cannot dash a single border. */
function Dashes() {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={styles.dashes}>
      <Svg width="100%" height={1} aria-hidden>
        <Line x1={0} x2="100%" y1={0.5} y2={0.5} stroke={colors['neutral-line']} strokeDasharray="4 3" />
      </Svg>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {paddingHorizontal: 16},
  content: {gap: 12, paddingVertical: 14},
  titleLine: {flexDirection: 'row', alignItems: 'center', gap: 10},
  title: {...roundedFont(14, '500', 18), color: colors['neutral-title-1']},
  dashes: {flex: 1},
  message: {...roundedFont(13, '400', 18), color: colors['neutral-body']},
}))
