/*
 * Lists the accounts to choose from under a sheet title, and hands the pressed one to `onChange`.
 * The present choice comes in as `value`, is passed to the hook that builds the list, and marks
 * the matching row. Nothing is stored here, so the mark moves only when the caller passes a new
 * `value`.
 */
import {useTranslation} from 'react-i18next'
import type {StyleProp, ViewStyle} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {isSameAccount} from '@/core/accounts/accountUtils'
import {AccountPannelSectionTitle} from '@/core/accounts/list/groupAccounts'
import {useAccountSelectorList} from '@/core/accounts/list/useSortAccountOnSelector'
import {AccountList, usePickerGroups} from '../AccountList'
import {SheetTitle} from '../SheetTitle'
import {AddressItemInPanel} from '../switcher/AddressItemInPanel'

export interface AccountChoice {
  value?: Account | null
  /** Also when the account is the one that was chosen already. */
  onChange: (account: Account) => void
}

interface ContentProps extends AccountChoice {
  /** Own accounts show no token logos. The others always do. */
  isHideToken?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

export function AccountSelectorPopupContent({value, onChange, isHideToken, containerStyle}: ContentProps) {
  const {t} = useTranslation()
  // The groups that come out carry the keys by which the rows below are told apart: hiding token
  // logos applies only to the group keyed `MyAddresses`.
  const groups = usePickerGroups(useAccountSelectorList({selectedAccount: value}))
  return (
    <AccountList
      inSheet
      groups={groups}
      contentContainerStyle={containerStyle}
      header={<SheetTitle>{t('component.AccountSelector.title')}</SheetTitle>}
      renderRow={(account, group) => (
        <AddressItemInPanel
          addressItemProps={{account}}
          isCurrent={isSameAccount(account, value)}
          isHideToken={isHideToken && group.key === AccountPannelSectionTitle.MyAddresses}
          onPressAddress={onChange}
        />
      )}
    />
  )
}
