import {type ImageSourcePropType, StyleSheet} from 'react-native'
import {Picture} from '@/platform/picture'
import {LinearGradientContainer, type LinearGradientContainerProps} from './LinearGradientContainer'
import {ScreenContent, type ScreenContentProps} from './ScreenContent'

interface NormalScreenContainer2024Props extends ScreenContentProps {
  /** Background, see `LinearGradientContainer`. */
  type?: string
  linearProp?: LinearGradientContainerProps
  /** Covers the background. */
  bgImageSource?: ImageSourcePropType
}

/** A plain screen of the 2024 design. */
export function NormalScreenContainer2024({
  type = 'linear',
  linearProp,
  bgImageSource,
  ...content
}: NormalScreenContainer2024Props) {
  return (
    <LinearGradientContainer type={type} {...linearProp} style={[styles.screen, linearProp?.style]}>
      {bgImageSource ? <Picture source={bgImageSource} style={styles.picture} /> : null}
      <ScreenContent {...content} backgroundColor="transparent" />
    </LinearGradientContainer>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1},
  picture: {position: 'absolute', width: '100%', height: '100%'},
})
