/*
 * Draws the total above the curve of the last day, with a warning on top when the connection is
 * gone. Data comes in through `data`, and a request to load again goes out through
 * `triggerUpdateAtom`, which both the warning and the failed curve set to true. While a point of
 * the curve is touched, the header shows that point's values instead of the current ones.
 */
import {useSetAtom} from 'jotai'
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {ChartPoint} from '@/core/portfolio/curves/ChartPoint'
import {CurveChart} from '@/features/tokens/CurveChart'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {ALERT_HEIGHT, HEADER_CHART_HEIGHT} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {GlobalWarning} from '../GlobalWarning'
import {DayChange} from '../netWorth/DayChange'
import type {NetWorth} from '../netWorth/useNetWorth'
import {triggerUpdateAtom} from '../triggerUpdateAtom'

/**
 * `MultiAssets` uses the same sum for the room above its lists. Were the box to take another
 * height, the first rows would lie under the header or leave a gap.
 */
export const multiChartHeight = (isDisConnnect: boolean) => HEADER_CHART_HEIGHT + (isDisConnnect ? ALERT_HEIGHT : 0)

/** The total with the curve of its last day. A drag beside the curve reaches the list that lies under it. */
export function MultiChart({data, isDisConnnect}: {data: NetWorth; isDisConnnect: boolean}) {
  // Without a curve the chart gets an empty list of points and the green colour, since only a
  // known loss turns it red.
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const setTriggerUpdate = useSetAtom(triggerUpdateAtom)
  // Takes a request back on unmount, so that a true left in the atom does not outlive the chart.
  useEffect(() => () => setTriggerUpdate(false), [setTriggerUpdate])

  return (
    <View style={[styles.box, {height: multiChartHeight(isDisConnnect)}]}>
      <GlobalWarning
        hasError={isDisConnnect}
        description={t('component.globalWarning.networkError.globalDesc')}
        style={styles.warning}
        onRefresh={() => setTriggerUpdate(true)}
      />
      <CurveChart
        points={data.curve?.list ?? []}
        loading={data.isCurveLoading}
        hasFailed={data.hasCurveFailed}
        onRetry={() => setTriggerUpdate(true)}
        waitsForPress
        color={colors2024[data.curve?.isLoss ? 'red-default' : 'green-default']}
        style={styles.chart}
        renderHeader={touched => <ChartHeader data={data} touched={touched} />}
      />
    </View>
  )
}

function ChartHeader({data: {total, curve}, touched}: {data: NetWorth; touched?: ChartPoint}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // A touched point wins over the whole day, for the percentage as for the amount and the time,
  // and on release all three fall back together. If there is neither a point nor a curve, the row
  // is left out. The skeleton depends on `total` alone, so the amount can appear before the curve.
  const change = touched ?? curve
  return (
    <View style={styles.header}>
      {total ? (
        <Text testID="overview-total" allowFontScaling={false} numberOfLines={1} style={styles.total}>
          {touched?.netWorth ?? total}
        </Text>
      ) : (
        <Skeleton width={181} height={42} style={styles.skeleton} />
      )}
      {change && (
        <View style={styles.changeRow}>
          <DayChange {...change} />
          <Text allowFontScaling={false} style={styles.time}>
            {touched?.clockTimeString ?? t('global.24h')}
          </Text>
        </View>
      )}
    </View>
  )
}

/**
 * The header has a fixed height of 80, into which the lines of 52 and 22 fit with 6 to spare. That
 * is why its texts do not follow the system's font scale. `box-none` lets touches through the
 * empty parts of a view but not through its children, and `none` on the header lets them through
 * its text too.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  box: {overflow: 'hidden', paddingHorizontal: 16, pointerEvents: 'box-none'},
  warning: {marginBottom: 13},
  chart: {pointerEvents: 'box-none'},
  header: {height: 80, alignItems: 'center', pointerEvents: 'none'},
  total: {...roundedFont(42, '900', 52), color: colors2024['neutral-title-1']},
  skeleton: {marginTop: 5, backgroundColor: colors2024['neutral-bg-4']},
  changeRow: {maxWidth: '100%', flexDirection: 'row', gap: 4},
  time: {...roundedFont(16, '500', 22), flexShrink: 0, color: colors2024['neutral-secondary']},
}))
