/*
 * Asks for confirmation before the gas account is logged out, and shows the account whose login
 * would end. Confirming runs the logout through `useAction`, whose busy flag drives the footer's
 * loading state. The sheet closes and the success toast appears after the logout has resolved,
 * while a failure shows its translated message as a toast instead. The account shown comes from
 * matching the stored login against the wallet's own account list.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {messageOf} from '@/core/foundation/errors'
import {isSameAddress} from '@/core/foundation/format/address'
import {useGasAccountMethods} from '@/core/gasAccount/gasAccountLogin'
import {useGasAccountSign} from '@/core/gasAccount/gasAccountSig'
import {translateMessage} from '@/i18n'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {ControlledSheet2024, SheetColumn} from '@/ui/sheets/ControlledSheet2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {AccountRow} from '../parts/AccountRow'
import {getSheetStyles} from '../parts/sheetStyles'

export function GasAccountLogoutPopup({visible, onClose}: {visible: boolean; onClose: () => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  const {logout} = useGasAccountMethods()
  // The order matters: if `logout` rejects, neither `onClose` nor the success toast is reached, so
  // the sheet stays open and the person can press again.
  const {run, isBusy} = useAction(
    async () => {
      await logout()
      onClose()
      toast.success(t('page.gasAccount.logoutConfirmModal.logoutSuccess'), {delay: 200})
    },
    {onError: error => toast.info(translateMessage(messageOf(error)))},
  )
  return (
    <ControlledSheet2024 visible={visible} onClose={onClose} height={420}>
      <SheetColumn title={t('page.gasAccount.logoutConfirmModal.title')}>
        <Text style={styles.description}>{t('page.gasAccount.logoutConfirmModal.desc')}</Text>
        <GasAccountCurrentAddress />
        <View style={styles.atBottom}>
          <FooterButtonGroup
            confirmText={t('page.gasAccount.logoutConfirmModal.logout')}
            loading={isBusy}
            onCancel={onClose}
            onConfirm={run}
            style={{padding: 0}}
          />
        </View>
      </SheetColumn>
    </ControlledSheet2024>
  )
}

function GasAccountCurrentAddress() {
  const {account: loggedIn} = useGasAccountSign()
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  // One address can be listed under several types, so the address alone may give more than one
  // entry.
  const ofAddress = accounts.filter(({address}) => isSameAddress(address, loggedIn?.address))
  // The entry of the type that logged in wins. If the list has the address as types A and C but
  // the login was made with B, the A entry stands in; with no entry at all the row is left out.
  const account = ofAddress.find(({type}) => type === loggedIn?.type) ?? ofAddress[0]
  return account ? <AccountRow account={account} /> : null
}
