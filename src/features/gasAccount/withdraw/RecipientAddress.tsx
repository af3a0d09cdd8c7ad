import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {Recipient} from '@/core/gasAccount/withdraw/useWithdrawForm'
import {Button} from '@/ui/components/Button'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {ControlledSheet2024} from '@/ui/sheets/ControlledSheet2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AccountInField} from '../parts/AccountInField'
import {AccountRow} from '../parts/AccountRow'
import {ChoiceList} from '../parts/ChoiceList'
import {Field} from '../parts/Field'
import {useAccountSheetHeight} from '../parts/sheetHeights'
import {getSheetStyles} from '../parts/sheetStyles'
import {LimitHeads} from './LimitHeads'

const FOOTER_HEIGHT = 68

interface RecipientAddressProps {
  recipient: Recipient | undefined
  list: readonly Recipient[]
  loading: boolean
  onChange: (recipient: Recipient) => void
}

export function RecipientAddress({recipient, list, loading, onChange}: RecipientAddressProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle: getSheetStyles})
  const [isOpen, setIsOpen] = useState(false)
  // It counts only once it is confirmed.
  const [marked, setMarked] = useState<Recipient>()
  const height = useAccountSheetHeight(list.length, FOOTER_HEIGHT)

  function open() {
    setMarked(recipient)
    setIsOpen(true)
  }
  function confirm() {
    if (marked) onChange(marked)
    setIsOpen(false)
  }

  return (
    <>
      <Field
        label={t('page.gasAccount.withdrawPopup.recipientAddress')}
        placeholder={t(`page.gasAccount.withdrawPopup.${list.length ? 'selectRecipientAddress' : 'noRecipient'}`)}
        onPress={list.length ? open : undefined}
      >
        {recipient ? (
          <AccountInField account={recipient.account} detail="WalletBalance" />
        ) : (
          loading && <Skeleton width={160} height={24} style={{backgroundColor: colors2024['neutral-line']}} />
        )}
      </Field>
      <ControlledSheet2024 visible={isOpen} onClose={() => setIsOpen(false)} height={height}>
        <ChoiceList
          title={t('page.gasAccount.withdrawPopup.selectRecipientAddress')}
          listHeader={<LimitHeads of="recipientAddress" />}
          rows={list}
          keyOf={({recharge_addr}) => recharge_addr}
          renderRow={row => (
            <AccountRow
              account={row.account}
              isChosen={row.recharge_addr === marked?.recharge_addr}
              onPress={() => setMarked(row)}
            >
              <Text style={styles.value}>{`$${row.total_withdraw_limit}`}</Text>
            </AccountRow>
          )}
          footer={<Button title={t('global.confirm')} disabled={!marked} onPress={confirm} />}
        />
      </ControlledSheet2024>
    </>
  )
}
