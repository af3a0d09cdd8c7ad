/*
 * Shows a name on one line with the filter text highlighted in it. The same text element is
 * returned alone or, for a folded asset, placed beside a badge.
 */
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import {HighlightText} from '@/ui/components/HighlightText'
import {MAX_SCALE_IN_BOX} from '@/ui/components/Text'
import {TextBadge} from './TextBadge'

interface AssetNameProps {
  name: string
  filterText?: string
  hasFoldTag?: boolean
  style: StyleProp<TextStyle>
}

/** One line with the name of an asset, and a badge if the person has folded it. */
export function AssetName({name, filterText = '', hasFoldTag, style}: AssetNameProps) {
  const text = (
    <HighlightText
      textToHighlight={name}
      searchWords={[filterText]}
      numberOfLines={1}
      maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
      style={style}
    />
  )
  if (!hasFoldTag) return text
  return (
    <View style={styles.line}>
      <View style={styles.name}>{text}</View>
      <TextBadge type="folded" />
    </View>
  )
}

/**
 * The name may shrink, so a long one is cut and leaves room for the badge.
 */
const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  name: {flexShrink: 1},
})
