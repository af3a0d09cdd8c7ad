/*
 * Shows an allowance in two ways, as the approved amount and as the balance it can be lowered to.
 * Both take the same record, and `setAmount` decides whether they can change it: without it they
 * only display. The amount is edited through a sheet with a form, while the balance is applied
 * with a single press.
 */
import {BigNumber} from 'bignumber.js'
import {useTranslation} from 'react-i18next'
import {formatAmount} from '@/core/foundation/format/amounts'
import {shortSymbolOf} from '@/core/foundation/tokens/getTokenSymbol'
import {requireOwnDecimals} from '@/core/portfolio/tokens/ownDecimals'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {TokenAmountItem} from '../tokenValues'
import {useCommonStyle} from '../useCommonStyle'
import type {Allowance} from '../views/Line'
import {ApproveAmountModal} from './ApproveAmountModal'

export function AllowanceAmount({token, amount, balance, setAmount}: Allowance) {
  const sheet = useSwitch()
  // What is typed there becomes the amount of the call.
  const edit = useVisitAction(async visit => {
    // Awaited before the sheet opens because the form checks typed decimals against
    // `token.decimals`. If this rejects, the next step is not reached and the sheet stays closed.
    await requireOwnDecimals(token.chain, token.id, token)
    // The wait may outlast the visit, and an aborted one must not open a sheet.
    if (!visit.aborted) sheet.turnOn()
  })
  // The amount is set before the sheet closes, so an exception from `setAmount` leaves the sheet
  // open.
  const change = useAction((newAmount: string) => {
    setAmount?.(newAmount)
    sheet.turnOff()
  })
  // The modal stays mounted while closed and only `visible` changes. Mounting it on demand would
  // lose the text it remembers.
  return (
    <>
      <TokenAmountItem token={token} amount={amount} balance={balance} onEdit={setAmount && edit.run} />
      {setAmount && (
        <ApproveAmountModal
          visible={sheet.on}
          token={token}
          amount={amount}
          balance={balance}
          onChange={change.run}
          onCancel={sheet.turnOff}
        />
      )}
    </>
  )
}

/** While the allowance is more than the person holds, a press lowers it to that. */
export function AllowanceBalance({token, amount, balance, setAmount}: Allowance) {
  const {t} = useTranslation()
  const {subRowText} = useCommonStyle()
  const colors = useThemeColors()
  const lower = useAction((newAmount: string) => setAmount?.(newAmount))
  const symbol = shortSymbolOf(token)
  // No other line names the token.
  if (balance === undefined) return <Text style={subRowText}>{`${t('global.Unknown')} (${symbol})`}</Text>

  // Strictly greater: with an amount of 100 and a balance of 40 a press sets 40, but at 40 and 40
  // there is nothing to lower and the text is not a link.
  const canLower = setAmount !== undefined && new BigNumber(amount).gt(balance)
  return (
    <TouchableView hitSlop={14} onPress={canLower ? () => lower.run(balance) : undefined} style={{maxWidth: '100%'}}>
      <Text
        style={[
          subRowText,
          {textAlign: 'right'},
          canLower && {color: colors['blue-default'], textDecorationLine: 'underline'},
        ]}
      >
        {`${formatAmount(balance)} ${symbol}`}
      </Text>
    </TouchableView>
  )
}
