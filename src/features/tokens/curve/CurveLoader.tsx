/*
 * Centres a skeleton bar of height 80 in a box of 115, whose look a passed style can override.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {Skeleton} from '@/ui/components/Skeleton'

/** Takes the place of a curve that loads. */
export function CurveLoader({style}: {style?: StyleProp<ViewStyle>}) {
  return (
    <View style={[styles.box, style]}>
      <Skeleton width="100%" height={80} />
    </View>
  )
}

const styles = StyleSheet.create({
  box: {height: 115, justifyContent: 'center'},
})
