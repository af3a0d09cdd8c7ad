/*
 * Feeds an address's worth into CurveChart. Without a curve the points are empty and the colour is
 * green, since only a known loss gives red. The header gets the touched point from the chart and
 * shows its figures.
 */
import {StyleSheet} from 'react-native'
import {CurveChart} from '@/features/tokens/CurveChart'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {NetWorthHeader} from './NetWorthHeader'
import type {AddressWorth} from './useAddressWorth'

/** The total of an address over its curve. */
export function HomeTopChart({netWorth, curveData, isLoadingCurve, hasCurveFailed, refreshCurve}: AddressWorth) {
  const {colors2024} = useTheme2024()
  return (
    <CurveChart
      points={curveData?.list ?? []}
      loading={isLoadingCurve}
      hasFailed={hasCurveFailed}
      onRetry={refreshCurve}
      waitsForPress
      color={colors2024[curveData?.isLoss ? 'red-default' : 'green-default']}
      height={104}
      style={styles.chart}
      renderHeader={touched => <NetWorthHeader netWorth={netWorth} change={curveData} touched={touched} />}
    />
  )
}

/**
 * 159 less the chart's 104 leaves 55, in which the 52 of the header's row fits.
 */
const styles = StyleSheet.create({
  chart: {height: 159, justifyContent: 'space-between', paddingHorizontal: 16},
})
