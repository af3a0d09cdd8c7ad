import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import Svg, {Path} from 'react-native-svg'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** The picture for a chart without points: an empty grid, so that nobody takes it for a flat curve. */
export function EmptyCurve({height}: {height: number}) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  return (
    <View accessible role="img" aria-label={t('component.curveChart.empty')} style={{height}}>
      <Svg width="100%" height={height} viewBox="0 0 358 114" fill="none" strokeLinecap="round" strokeLinejoin="round">
        <Path d="M1 17h356M1 57h146m64 0h146M1 97h356" stroke={colors2024['neutral-line']} strokeDasharray="4 6" />
        <Path
          d="M162 41v28a4 4 0 0 0 4 4h30M170 62l7-9 7 6 9-12"
          stroke={colors2024['neutral-info']}
          strokeWidth={2.5}
        />
      </Svg>
    </View>
  )
}
