import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Change, ChartPoint} from '@/core/portfolio/curves/ChartPoint'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface NetWorthHeaderProps {
  /** Absent while it loads. */
  netWorth?: string
  /** Since the curve began. Absent while there is no curve. */
  change?: Change
  /** The point under the finger, whose figures take the place of the present ones. */
  touched?: ChartPoint
}

/** The texts above a net-worth curve. */
export function NetWorthHeader({netWorth, change, touched}: NetWorthHeaderProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  if (netWorth === undefined) {
    return (
      <View style={styles.row}>
        <Skeleton width={181} height={42} style={styles.skeleton} />
      </View>
    )
  }
  const shown = change && changeText(change, touched)
  return (
    <View style={styles.row}>
      <Text testID="net-worth" allowFontScaling={false} numberOfLines={1} style={styles.netWorth}>
        {touched?.netWorth ?? netWorth}
      </Text>
      {shown && (
        <View style={styles.change}>
          <Text allowFontScaling={false} numberOfLines={1} style={[styles.percent, {color: colors2024[shown.color]}]}>
            {shown.text}
          </Text>
          <Text allowFontScaling={false} style={styles.time}>
            {touched?.clockTimeString ?? t('global.24h')}
          </Text>
        </View>
      )}
    </View>
  )
}

/** A curve that begins and ends at nothing has no change to speak of, at any of its points. */
function changeText(overall: Change, touched?: Change) {
  if (overall.changePercent === '0%') return {text: '0%', color: 'neutral-secondary'} as const
  const {isLoss, changePercent} = touched ?? overall
  return {text: `${isLoss ? '-' : '+'}${changePercent}`, color: isLoss ? 'red-default' : 'green-default'} as const
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  row: {height: 52, flexDirection: 'row', alignItems: 'center', gap: 8},
  skeleton: {backgroundColor: cardColor({colors2024, isLight})},
  netWorth: {...roundedFont(42, '900', 52), color: colors2024['neutral-title-1']},
  // On a narrow phone the time goes below the percentage.
  change: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 6, alignSelf: 'flex-end', paddingBottom: 7},
  percent: roundedFont(16, '700', 20),
  time: {...roundedFont(16, '400', 20), color: colors2024['neutral-secondary']},
}))
