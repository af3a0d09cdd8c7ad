/*
 * Draws the amount part of the send form: a pressable balance beside the title, a notice with a
 * retry, the amount input, and the sheet that asks what to keep for gas. These components hold no
 * state of their own and read it from the form they are given. The balance and the input's MAX
 * button run the same handler, and reserveChoice tells whether the sheet is open and takes the
 * answer.
 */
import {BigNumber} from 'bignumber.js'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import type {SendTokenForm} from '@/core/send/useSendTokenForm'
import {tokenAmountBn} from '@/core/trade/tokenAmounts'
import {SendReserveGasPopup} from '@/features/trade/SendReserveGasPopup'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {SpokenText} from '@/ui/components/SpokenText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {FormSection} from '../form/FormSection'
import {TokenAmountInput} from './TokenAmountInput'
import type {TokenCheck} from './useTokenCheck'

const BALANCE_DECIMALS = 8

/** The amount under the sender's balance, and the sheet in which Max asks what to keep for gas. */
export function BalanceSection({form, check}: {form: SendTokenForm; check: TokenCheck}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {reserveChoice: choice} = form
  // A failed load of the form comes first, then a retry offered by the gas choice, then one for
  // Max. With none of them set, no notice is drawn.
  const retry = form.isError ? form.reload : (choice.retry ?? form.retryMax)
  // Seen only while there is also something to retry, because the notice is drawn on retry alone.
  const refusal = form.isMiscounted ? t('background.error.wrongDecimals') : undefined

  function fillMax() {
    // Max can lead to the gas sheet, so the keyboard is put away before the form is asked.
    Keyboard.dismiss()
    form.handleClickMaxButton()
  }

  return (
    <FormSection title={t('page.sendToken.Amount')} aside={<Balance form={form} onPress={fillMax} />}>
      {retry && <LoadFailure message={refusal} onRetry={retry} style={styles.failure} />}
      <TokenAmountInput form={form} check={check} onMax={fillMax} />
      <SendReserveGasPopup
        visible={choice.isOpen}
        chain={form.chain?.enum}
        gasList={choice.gasList}
        limit={choice.limit}
        selectedItem={choice.selectedLevel}
        rawHexBalance={form.record?.raw_amount_hex_str}
        onGasChange={choice.answer}
        onClose={choice.answer}
      />
    </FormSection>
  )
}

/** A press on it is the same as one on MAX. */
function Balance({form, onPress}: {form: SendTokenForm; onPress: () => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {record, isInsufficient, isError, batch} = form
  // The skeleton stands only for loading. After an error the line is drawn all the same, with a
  // dash for the balance.
  if (!record && !isError) return <CustomSkeleton style={styles.placeholder} />

  // Rounding down keeps this step from claiming more than the account holds: 1.999999999 becomes
  // 1.99999999, where rounding to the nearest would give 2.
  const balance = record && tokenAmountBn(record).dp(BALANCE_DECIMALS, BigNumber.ROUND_DOWN)
  const label = isInsufficient
    ? t('page.sendToken.balanceError.insufficientBalance')
    : t('page.sendToken.sectionBalance.title')
  const text = `${label}: ${balance ? formatTokenAmount(balance, BALANCE_DECIMALS) : '-'}`
  const Line = isInsufficient ? SpokenText : Text
  // Without a record onPress is undefined, so the dash left by an error cannot ask for Max.
  return (
    <TouchableView onPress={record && onPress} disabled={batch.isSubmitting} style={styles.balance}>
      <Line numberOfLines={2} style={[styles.text, isInsufficient && styles.short]}>
        {text}
      </Line>
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  failure: {paddingTop: 0},
  placeholder: {width: 100, height: 16},
  balance: {minHeight: 44, flexShrink: 1, justifyContent: 'center'},
  text: {...roundedFont(14, '500', 18), textAlign: 'right', color: colors2024['neutral-foot']},
  short: {color: colors2024[isLight ? 'red-dark' : 'red-default']},
}))
