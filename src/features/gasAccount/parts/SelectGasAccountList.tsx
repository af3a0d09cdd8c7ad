/*
 * Lists the wallet's accounts so that one can be chosen, optionally with the gas account balance
 * of each address. The accounts are sorted, then paired with their gas accounts, and each pair
 * becomes an `AccountRow` within a `ChoiceList`. Pressing a row only reports the account through
 * `onChange`; the choice itself is held by the caller and comes back as `value`.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import type {Account, KeyringAccount} from '@/core/accounts/Account'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {useSortAddressList} from '@/core/accounts/list/useSortAddressList'
import type {GasAccount} from '@/core/foundation/api/records/gasAccount'
import {isSameAddress} from '@/core/foundation/format/address'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {useGasAccountsOf} from '@/core/gasAccount/useGasAccountsOf'
import {NotFoundHolder} from '@/features/tokens/NotFoundHolder'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AccountRow} from './AccountRow'
import {ChoiceList} from './ChoiceList'
import {getSheetStyles} from './sheetStyles'

interface SelectGasAccountListProps {
  title: string
  listHeader?: ReactNode
  /**
   * A row is chosen when both type and address match, because one address can appear under two
   * types. The row key joins the same two parts. While this is undefined no row is marked.
   */
  value: KeyringAccount | undefined
  onChange: (account: Account) => void
  /** What the choice has set off is under way. */
  isBusy?: boolean
  /** Shows the balance of each address's gas account, and orders by it. */
  isGasAccount?: boolean
}

/** The accounts for which the wallet can sign. */
export function SelectGasAccountList(props: SelectGasAccountListProps) {
  // What is left in `head` is the title and the list header, passed on to `ChoiceList` untouched.
  const {value, onChange, isBusy, isGasAccount = false, ...head} = props
  const {t} = useTranslation()
  // `fetchAccounts` serves as the retry when the list is empty because loading failed. An empty
  // list in any other status shows the text that there is no wallet.
  const {accounts, status, fetchAccounts} = useMyAccounts({disableAutoFetch: true})
  const rows = useGasAccountsOf(useSortAddressList(accounts), {enabled: isGasAccount})
  const nobody = <NotFoundHolder text={t('page.gasAccount.gasAccountList.noWallet')} style={{height: 180}} />
  return (
    <ChoiceList
      {...head}
      rows={rows}
      keyOf={({account}) => `${account.type}-${account.address}`}
      empty={status === 'error' ? <LoadFailure onRetry={fetchAccounts} /> : nobody}
      renderRow={({account, gasAccount}) => (
        <AccountRow
          account={account}
          isChosen={account.type === value?.type && isSameAddress(account.address, value.address)}
          isBusy={isBusy}
          onPress={() => onChange(account)}
        >
          <GasAccountBalance account={gasAccount} />
        </AccountRow>
      )}
    />
  )
}

function GasAccountBalance({account}: {account: GasAccount | undefined}) {
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  // An address without a registered gas account shows nothing, which sets it apart from a
  // registered one that is empty and shows $0.
  if (!account || account.no_register) return null
  return <Text style={styles.value}>{account.balance ? formatUsdValue(account.balance) : '$0'}</Text>
}
