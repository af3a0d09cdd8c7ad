import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {messageOf} from '@/core/foundation/errors'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {type payoutOf, useWithdrawForm} from '@/core/gasAccount/withdraw/useWithdrawForm'
import {translateMessage} from '@/i18n'
import {toast} from '@/ui/classic/toast'
import {Button} from '@/ui/components/Button'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {SpokenText} from '@/ui/components/SpokenText'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {useVisit} from '@/ui/hooks/useVisit'
import {ControlledSheet2024, SheetColumn} from '@/ui/sheets/ControlledSheet2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getSheetStyles} from '../parts/sheetStyles'
import {DestinationChain} from './DestinationChain'
import {RecipientAddress} from './RecipientAddress'

interface WithdrawProps {
  /** Dollars. */
  balance: number
  /** Also ends a withdrawal. */
  onClose: () => void
}

export function WithDrawPopup({visible, ...props}: WithdrawProps & {visible: boolean}) {
  return (
    <ControlledSheet2024 visible={visible} onClose={props.onClose} height={492}>
      <WithdrawForm {...props} />
    </ControlledSheet2024>
  )
}

function WithdrawForm({balance, onClose}: WithdrawProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  const {recipient, chain, payout, ...form} = useWithdrawForm(balance)
  const visitNow = useVisit()
  async function withdraw() {
    const visit = visitNow()
    await form.withdraw()
    if (visit.aborted) toast.success(t('page.gasAccount.withdrawPopup.withdrawn'))
    else onClose()
    // Until then it stays busy, also for whoever has opened the sheet again.
    await form.showWhatIsLeft()
  }
  const {run, isBusy} = useAction(withdraw, {
    once: true,
    key: form.key,
    onError: error => toast.info(translateMessage(messageOf(error))),
  })
  const title = t('page.gasAccount.withdrawPopup.title')
  return (
    <SheetColumn title={title}>
      {form.hasFailed ? (
        <LoadFailure onRetry={form.reload} />
      ) : (
        <>
          <RecipientAddress
            recipient={recipient}
            list={form.withdrawList}
            loading={form.loading}
            onChange={form.chooseRecipient}
          />
          <DestinationChain chain={chain} list={recipient?.recharge_chain_list ?? []} onSelect={form.chooseChain} />
        </>
      )}
      <View style={styles.atBottom}>
        {/* The balance falls while the sheet is still there, which is no error. */}
        {chain && payout && <FeeNote fee={chain.withdraw_fee} error={isBusy ? undefined : payout.error} />}
        <Button
          title={payout ? `${title} ${formatUsdValue(payout.amount)}` : title}
          disabled={!payout || Boolean(payout.error)}
          loading={isBusy}
          onPress={run}
        />
      </View>
    </SheetColumn>
  )
}

function FeeNote({fee, error}: {fee: number; error: ReturnType<typeof payoutOf>['error']}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  const about = `~$${fee.toFixed(2)}`
  if (!error) {
    return (
      <Text style={[styles.label, layout.note]}>{`${t('page.gasAccount.withdrawPopup.deductGasFees')} ${about}`}</Text>
    )
  }
  return (
    <SpokenText style={[styles.error, layout.note]}>
      {t(`page.gasAccount.withdrawPopup.${error}`) + (error === 'noEnoughGas' ? ` (${about})` : '')}
    </SpokenText>
  )
}

const layout = StyleSheet.create({note: {textAlign: 'center'}})
