/*
 * Shows a value in large type, with its change and a time below. While isLoading is set, two
 * placeholders take their place. Afterwards a touched point supplies the texts and the direction;
 * without one they come from currentBalance and currentChange, and the time stays empty.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {formatDate} from '@/core/foundation/format/time'
import type {Change, ChartPoint} from '@/core/portfolio/curves/ChartPoint'
import type {TimeTabKey} from '@/core/portfolio/curves/timeTabs'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface DataHeaderInfoProps {
  activeKey: TimeTabKey
  currentBalance: string
  currentChange: Change
  touched: ChartPoint | undefined
  isLoading: boolean
}

/** A longer value would not fit a narrow phone in the large type. */
const LARGE_TYPE_LETTERS = 12

/** The value above a price chart and its change: the present ones, or those of the touched point. */
export function DataHeaderInfo({activeKey, currentBalance, currentChange, touched, isLoading}: DataHeaderInfoProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // The placeholders are as high as the lines they stand for, 42 and 20, so at the normal font
  // size the header does not jump when the data arrives.
  if (isLoading) {
    return (
      <View style={styles.header}>
        <Skeleton width={181} height={42} />
        <Skeleton width={100} height={20} />
      </View>
    )
  }
  const value = touched?.netWorth ?? currentBalance
  // changePercent has to come without a sign, as the sign is added below: '2.5%' with isLoss
  // becomes '-2.5%'. An absent percentage leaves out the sign too.
  const {isLoss, changePercent} = touched ?? currentChange
  const touchedDay = touched && formatDate(touched.timestamp, 'chartPoint', t)
  // A value of 12 characters, such as '$1,234,567.8', keeps the size of 36, and a 13th brings it
  // down to 26. The line height stays 42, so the chart below does not move.
  return (
    <View style={styles.header}>
      <Text numberOfLines={1} style={[styles.value, value.length > LARGE_TYPE_LETTERS && styles.longValue]}>
        {value}
      </Text>
      <View style={styles.changeRow}>
        <Text numberOfLines={1} style={[styles.change, isLoss ? styles.loss : styles.gain]}>
          {changePercent && `${isLoss ? '-' : '+'}${changePercent}`}
          {touched && `(${touched.change})`}
        </Text>
        <Text style={styles.time}>{activeKey === '24h' ? touched?.clockTimeString : touchedDay}</Text>
      </View>
    </View>
  )
}

/**
 * The minHeight of changeRow keeps its place when there is neither a change nor a time to show.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  header: {gap: 4, paddingBottom: 8},
  value: {...roundedFont(36, '900', 42), color: colors2024['neutral-title-1']},
  longValue: {fontSize: 26},
  changeRow: {flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 20},
  change: {...roundedFont(16, '700', 20), flexShrink: 1},
  gain: {color: colors2024['green-default']},
  loss: {color: colors2024['red-default']},
  time: {...roundedFont(14, '500', 20), color: colors2024['neutral-body']},
}))
