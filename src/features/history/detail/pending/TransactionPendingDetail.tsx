/*
 * Shows a panel with one row per attempt at the same nonce, and below them the buttons to cancel
 * or speed up. The rows come from `attemptsOf`, the actions and their busy state from
 * `usePendingActions`. Speeding up runs at once, while cancelling first checks that the group can
 * still be replaced and then opens a sheet to choose the way. The choice returns through the same
 * `run`, which repeats the check, because the group may have changed while the sheet was open.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {CANCEL_TX_TYPE} from '@/core/foundation/config/constants'
import {attemptsOf} from '@/core/history/replace/attempts'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import {InfoTip} from '@/features/actions/InfoTip'
import {Button} from '@/ui/components/Button'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {CancelTxSheet} from './CancelTxPopup'
import {usePendingActions} from './usePendingActions'

/** The transactions that compete for a nonce, and the ways to hurry or cancel them. */
export function TransactionPendingDetail({data, onReplaced}: {data: TransactionGroup; onReplaced?: () => void}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // `data` is only what is on display. The hook looks the group up again before it acts, and calls
  // `onReplaced` once the action has ended.
  const {run, isBusy, findOrExplain} = usePendingActions(data, onReplaced)
  // Must go off both after a choice and when the sheet is dismissed. If it stayed on, the next
  // press of Cancel would change nothing and the sheet would not come back.
  const sheet = useSwitch()
  // Shared by both buttons. `half` gives each the same flex, so they split the row evenly whatever
  // the length of their titles.
  const look = {containerStyle: styles.half, buttonStyle: styles.button, titleStyle: styles.buttonTitle}

  return (
    <View style={styles.panel}>
      <View style={styles.line}>
        <Text style={styles.title}>{t('page.activities.signedTx.common.pendingDetail')}</Text>
        <InfoTip tip={t('page.activities.signedTx.tips.pendingDetail')} />
      </View>
      {attemptsOf(data).map(({key, label, price}, index) => (
        <View key={key} testID="attempt" style={[styles.line, styles.attempt, index > 0 && styles.outbid]}>
          <Text style={styles.kind}>{t(`page.activities.signedTx.common.${label}`)}</Text>
          <Text style={styles.price}>{price}</Text>
          <Spin color={colors2024['neutral-foot']} />
        </View>
      ))}
      <View style={styles.buttons}>
        <Button
          {...look}
          type="ghost"
          title={t('page.transactions.detail.Cancel')}
          aria-busy={isBusy}
          onPress={() => !isBusy && findOrExplain() && sheet.turnOn()}
        />
        <Button
          {...look}
          noShadow
          title={t('page.transactions.detail.SpeedUp')}
          loading={isBusy}
          onPress={() => run('speedUp')}
        />
      </View>
      <CancelTxSheet
        visible={sheet.on}
        onClose={sheet.turnOff}
        tx={data.maxGasTx}
        onCancelTx={way => {
          // Translates the sheet's constants into the names that `run` knows: a quick cancel
          // becomes `withdraw`, the other way `cancel`.
          void run(way === CANCEL_TX_TYPE.QUICK_CANCEL ? 'withdraw' : 'cancel')
          // Closes the sheet without waiting for the action, which lives on in this component and
          // shows its progress on the buttons.
          sheet.turnOff()
        }}
      />
    </View>
  )
}

/**
 * Rows after the first get `outbid` and fade to half, so the look relies on `attemptsOf` putting
 * the leading attempt first. `kind` grows and `price` may shrink, which pushes the price to the
 * right.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  panel: {
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 12,
    borderRadius: 12,
    backgroundColor: colors2024[isLight ? 'neutral-bg-2' : 'neutral-bg-1'],
  },
  line: {flexDirection: 'row', alignItems: 'center'},
  title: {...roundedFont(14, '700', 18), color: colors2024['neutral-title-1']},
  attempt: {gap: 8},
  outbid: {opacity: 0.5},
  kind: {...roundedFont(14, '500', 18), flexGrow: 1, color: colors2024['neutral-title-1']},
  price: {...roundedFont(14, '700', 18), flexShrink: 1, textAlign: 'right', color: colors2024['neutral-title-1']},
  buttons: {flexDirection: 'row', gap: 12, marginTop: 4},
  half: {flex: 1},
  button: {height: 44, borderRadius: 10},
  buttonTitle: roundedFont(16, '700', 20),
}))
