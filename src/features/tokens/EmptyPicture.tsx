import {StyleSheet, View} from 'react-native'
import Svg, {Circle, G, Path, Rect} from 'react-native-svg'
import type {IconComponent} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface EmptyPictureProps {
  /** What is missing. */
  Icon: IconComponent
  /** Something went wrong: it must not look like a list that is merely empty. */
  isFailure?: boolean
}

/** The drawing of every empty state: a few blank cards with an icon on the front one. */
export function EmptyPicture({Icon, isFailure}: EmptyPictureProps) {
  const {colors2024, isLight} = useTheme2024()
  const accent = colors2024[isFailure ? 'orange-default' : 'brand-default']
  const paper = colors2024[isLight ? 'neutral-bg-1' : 'neutral-bg-3']
  return (
    <View aria-hidden style={styles.box}>
      <Svg width={163} height={126} viewBox="0 0 163 126" style={StyleSheet.absoluteFill}>
        <G fill={accent}>
          <Circle cx={81.5} cy={63} r={54} opacity={0.09} />
          <Rect x={44} y={36} width={54} height={54} rx={15} opacity={0.18} transform="rotate(-15 71 63)" />
          <Rect x={65} y={36} width={54} height={54} rx={15} opacity={0.28} transform="rotate(15 92 63)" />
          <Path d="M139 22q1 7 8 8-7 1-8 8-1-7-8-8 7-1 8-8z" opacity={0.5} />
          <Circle cx={22} cy={88} r={3.5} opacity={0.35} />
          <Circle cx={31} cy={27} r={2} opacity={0.45} />
        </G>
        <Rect x={50.5} y={32} width={62} height={62} rx={18} fill={paper} stroke={accent} strokeOpacity={0.3} />
      </Svg>
      <View>
        <Icon width={30} height={30} color={accent} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {width: 163, height: 126, alignItems: 'center', justifyContent: 'center'},
})
