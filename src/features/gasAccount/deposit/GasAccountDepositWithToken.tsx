/*
 * Collects the amount, the payer and the token of a deposit, and sends it on confirm. One form
 * object from `useDepositForm` is shared by the parts, which read it and call its setters. The
 * fields unlock in order: the payer needs a valid amount, and the token needs a payer as well.
 * Both open a picker sheet of their own, which writes the pick into the form and then closes.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {useDepositForm} from '@/core/gasAccount/deposit/useDepositForm'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {useVisit} from '@/ui/hooks/useVisit'
import {ControlledSheet2024, SheetColumn} from '@/ui/sheets/ControlledSheet2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {AccountInField} from '../parts/AccountInField'
import {Field} from '../parts/Field'
import {useTokenNote} from '../parts/methodButtons'
import {SelectGasAccountList} from '../parts/SelectGasAccountList'
import {SheetFooter} from '../parts/SheetFooter'
import {useAccountSheetHeight} from '../parts/sheetHeights'
import {getSheetStyles} from '../parts/sheetStyles'
import {TokenAmountTiles} from './AmountTiles'
import {TokenSelector} from './TokenSelector'

/**
 * Derived from the hook, so that the fields below follow any change to its shape.
 */
type Form = ReturnType<typeof useDepositForm>

/** `onClose` is called once the transfer is out. */
export function GasAccountDepositWithToken({onClose}: {onClose: () => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  const form = useDepositForm()
  const visitNow = useVisit()
  const deposit = async () => {
    Keyboard.dismiss()
    // Taken before the transfer starts, so that it stands for the visit in which the person
    // confirmed. The form gets it too.
    const visit = visitNow()
    // A falsy result leaves the sheet open with its input as it was. If the person has left
    // meanwhile, `onClose` is skipped even after a success, since it could close a sheet opened
    // since.
    if ((await form.deposit(visit)) && !visit.aborted) onClose()
  }
  const confirm = useAction(deposit, {key: 'deposit tokens'})
  // Locks both pickers during the transfer, so that the form keeps showing the payer and token it
  // was confirmed with. With a valid amount but no payer, this is false: the payer can be picked,
  // and the token still waits for the account.
  const isLocked = !form.amount.isValid || confirm.isBusy
  return (
    <>
      <SheetColumn title={t('page.gasAccount.depositPopup.title')} style={{paddingBottom: 8}}>
        <Text style={styles.description}>{useTokenNote()}</Text>
        <TokenAmountTiles amount={form.amount} />
        <PayerField form={form} disabled={isLocked} />
        <TokenField form={form} disabled={isLocked || !form.account} />
      </SheetColumn>
      <SheetFooter>
        <Button
          title={t('global.confirm')}
          disabled={!form.canDeposit}
          loading={confirm.isBusy}
          onPress={confirm.run}
        />
      </SheetFooter>
    </>
  )
}

/** The keyboard of the amount would cover the sheet that opens. */
function usePicker() {
  // Both fields call this hook for themselves, so their pickers open and close independently.
  const [isOpen, setIsOpen] = useState(false)
  function open() {
    Keyboard.dismiss()
    setIsOpen(true)
  }
  return {isOpen, open, close: () => setIsOpen(false)}
}

function PayerField({form: {account, chooseAccount}, disabled}: {form: Form; disabled: boolean}) {
  const {t} = useTranslation()
  const {isOpen, open, close} = usePicker()
  // Just the number of accounts is used, to size the sheet for its list.
  const height = useAccountSheetHeight(useMyAccounts({disableAutoFetch: true}).accounts.length)
  return (
    <>
      <Field
        label={t('page.gasAccount.depositPopup.paymentAddress')}
        placeholder={t('page.gasAccount.gasAccountList.noWallet')}
        disabled={disabled}
        onPress={open}
      >
        {account && <AccountInField account={account} detail="WalletAddress" />}
      </Field>
      <ControlledSheet2024 visible={isOpen} onClose={close} height={height}>
        <SelectGasAccountList
          title={t('page.gasAccount.paymentAddressPopup.title')}
          value={account}
          onChange={next => {
            // The list merely reports a pick; without the `close` after it the sheet would stay
            // over the form.
            chooseAccount(next)
            close()
          }}
        />
      </ControlledSheet2024>
    </>
  )
}

/**
 * The field shows the dollars beside the token's symbol, with no conversion by price: 20 dollars
 * in a token called ABC read as "20 ABC". The selector is mounted only once there is an account,
 * because it lists the tokens of that address.
 */
function TokenField({form: {account, amount, token, setToken}, disabled}: {form: Form; disabled: boolean}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  const {isOpen, open, close} = usePicker()
  return (
    <>
      <Field
        label={t('page.gasAccount.depositPopup.token')}
        placeholder={t('page.gasAccount.depositPopup.selectToken')}
        disabled={disabled}
        onPress={open}
      >
        {token && (
          <>
            <AssetAvatar logo={token.logo_url} chain={token.chain} size={30} chainSize={12} />
            <Text style={styles.value}>{`${amount.dollars} ${getTokenSymbol(token)}`}</Text>
          </>
        )}
      </Field>
      {account && (
        <TokenSelector
          visible={isOpen}
          cost={amount.dollars}
          address={account.address}
          onClose={close}
          onChange={next => {
            setToken(next)
            close()
          }}
        />
      )}
    </>
  )
}
