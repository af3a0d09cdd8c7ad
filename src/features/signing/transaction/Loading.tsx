import {useTranslation} from 'react-i18next'
import {type DimensionValue, View} from 'react-native'
import {Card} from '@/features/actions/Card'
import {getActionsStyle} from '@/features/actions/getActionsStyle'
import {Divide} from '@/features/actions/tables'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** Stands in for the cards of a transaction until it is explained. */
export function Loading() {
  const {t} = useTranslation()
  const {styles: panel} = useThemeStyles(getActionsStyle)
  const {styles} = useThemeStyles(getStyles)
  const bar = (width: DimensionValue, height = 16) => <CustomSkeleton style={[styles.bar, {width, height}]} />
  const rows = (count: number, height?: number) =>
    Array.from({length: count}, (_, index) => index).map(row => (
      <View key={row} style={styles.row}>
        {bar('35%', height)}
        {bar('28%', height)}
      </View>
    ))

  return (
    <View role="progressbar" aria-label={t('global.loading')} style={panel.actionWrapper}>
      <Card>
        <View style={panel.actionHeader}>
          {bar(24, 24)}
          {bar('55%')}
        </View>
        <Divide />
        <View style={panel.container}>
          <View style={styles.row}>{bar('45%')}</View>
          {rows(2, 24)}
        </View>
      </Card>
      <Card>
        <View style={panel.actionHeader}>{bar('40%', 20)}</View>
        <Divide />
        <View style={panel.container}>
          {rows(5)}
          <View style={styles.subTable}>{rows(2, 12)}</View>
        </View>
      </Card>
      <Card>
        <View style={panel.actionHeader}>{bar('45%')}</View>
      </Card>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  bar: {borderRadius: 4, backgroundColor: colors['neutral-line']},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 36},
  subTable: {marginBottom: 12, paddingHorizontal: 12, borderRadius: 6, backgroundColor: colors['neutral-card-3']},
}))
