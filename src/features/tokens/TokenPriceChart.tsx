import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useSharedValue} from 'react-native-reanimated'
import {PillsSwitch} from '@/ui/components/PillsSwitch'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {CurveChart} from './CurveChart'
import {DataHeaderInfo} from './priceChart/DataHeaderInfo'
import {TimeTab} from './priceChart/TimeTab'
import {type PriceChartSource, usePriceChart} from './priceChart/usePriceChart'

interface TokenPriceChartProps extends PriceChartSource {
  /** Stands between the header and the curve, once there is a curve. */
  extraMetaInfo?: ReactNode
}

/** A token's price, or the value of what the person holds of it, over a period of their choice. */
export function TokenPriceChart({extraMetaInfo, ...source}: TokenPriceChartProps) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  const {hasHoldings, mode, setMode, tab, selectTab, points, loading, hasFailed, refetch, balance, change} =
    usePriceChart(source)
  // The day's curve is uncovered once, and so is the first of the longer ones.
  const dayReveal = useSharedValue(0)
  const longerReveal = useSharedValue(0)
  const modes = [
    {key: 'price', label: t('page.tokenDetail.Price')},
    {key: 'holding', label: t('page.tokenDetail.HoldingValue')},
  ] as const

  return (
    <View style={styles.block}>
      {hasHoldings && <PillsSwitch options={modes} value={mode} onTabChange={setMode} style={styles.modes} />}
      <CurveChart
        points={points}
        loading={loading}
        hasFailed={hasFailed}
        onRetry={refetch}
        color={colors2024[change.isLoss ? 'red-default' : 'green-default']}
        reveal={tab === '24h' ? dayReveal : longerReveal}
        renderHeader={touched => (
          <>
            <DataHeaderInfo
              activeKey={tab}
              currentBalance={balance}
              currentChange={change}
              touched={touched}
              isLoading={loading}
            />
            {!loading && points.length > 0 && extraMetaInfo}
          </>
        )}
      />
      <TimeTab activeKey={tab} onPress={selectTab} />
    </View>
  )
}

const styles = StyleSheet.create({
  block: {gap: 8, paddingHorizontal: 16},
  modes: {justifyContent: 'flex-start', paddingBottom: 4},
})
