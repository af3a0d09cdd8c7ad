/*
 * Sets a question above its answer as plain text; both come from the owner already translated, as
 * nothing is looked up here.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {Text} from '../components/Text'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'

interface QandASectionProps {
  question: string
  answer: string
  /**
   * Overrides the section's own style, for instance to set the distance to the next section.
   */
  style?: StyleProp<ViewStyle>
}

export function QandASection({question, answer, style}: QandASectionProps) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={[styles.section, style]}>
      <Text style={styles.question}>{question}</Text>
      <Text style={styles.answer}>{answer}</Text>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  section: {gap: 8},
  question: {fontSize: 15, lineHeight: 20, fontWeight: '500', color: colors['neutral-title-1']},
  answer: {fontSize: 13, lineHeight: 18, color: colors['neutral-body']},
}))
