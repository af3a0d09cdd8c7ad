/*
 * Shows the net worth and its change of the day in one row, followed by a spinner while data is
 * loading. `RefreshSign` is exported apart from the title, so that it can also be shown alone. The
 * amounts come from `useNetWorth`, and the change is left out as long as there is no curve.
 */
import {useAtomValue} from 'jotai'
import {View} from 'react-native'
import {loadingMultiCurveAtom} from '@/core/portfolio/curves/multiCurves'
import {useAssets} from '@/core/portfolio/multi/useAssets'
import {LoadingCircle} from '@/ui/components/LoadingCircle'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DayChange} from '../netWorth/DayChange'
import {useNetWorth} from '../netWorth/useNetWorth'

/** The screen's title once the chart has scrolled away. */
export function HeaderTitle() {
  const {styles} = useTheme2024({getStyle})
  const {total, curve} = useNetWorth()
  return (
    <View testID="overview-title" style={styles.row}>
      <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.total}>
        {total}
      </Text>
      {curve && <DayChange isLoss={curve.isLoss} changePercent={curve.changePercent} />}
      <View style={styles.sign}>
        <RefreshSign />
      </View>
    </View>
  )
}

/** Stands behind the title, and alone while the chart is in view. */
export function RefreshSign() {
  // Either source keeps the spinner turning: with the assets done and the curves still loading it
  // stays, and it goes when both have finished.
  const {refreshing} = useAssets()
  const isCurveLoading = useAtomValue(loadingMultiCurveAtom)
  return refreshing || isCurveLoading ? <LoadingCircle /> : null
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'baseline', gap: 4},
  sign: {alignSelf: 'center'},
  total: {...roundedFont(20, '700', 24), color: colors2024['neutral-title-1']},
}))
