/*
 * Shows one account with its facts, backup actions, whitelist and pin switches, and a way to
 * delete it. The route carries only the account's identity; the account itself is looked up in the
 * current list and handed to an inner component, which gathers the actions and switches from
 * hooks.
 */
import {useTranslation} from 'react-i18next'
import {ScrollView} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {isSameAccount} from '@/core/accounts/accountUtils'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useDeleteAccountModal} from '@/features/accounts/useDeleteAccountModal'
import {AppSwitch} from '@/ui/classic/AppSwitch'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {useAddressSwitches} from '../detail/useAddressDetail'
import {useBackups} from '../detail/useSecretActions'
import {AddressFactsCard} from './AddressFactsCard'
import {Row, RowGroup} from './rows'

/** The detail sheet as a screen of the classic design. */
export function AddressDetailScreen() {
  const {t} = useTranslation()
  // Params that were left out become empty strings, so the comparison below gets strings for all
  // three fields.
  const {address = '', type = '', brandName = ''} = useRouteParams<'AddressDetail'>()
  const {accounts, status, fetchAccounts} = useAccounts()
  // Searched anew on each render instead of being kept, so an account that has left the list gives
  // undefined and its details disappear. Address, type and brand are compared together, as one
  // address can belong to several accounts.
  const account = accounts.find(known => isSameAccount(known, {address, type, brandName}))
  return (
    <NormalScreenContainer>
      {status === 'error' && <LoadFailure message={t('page.unlock.vault.closedTitle')} onRetry={fetchAccounts} />}
      {account && <AddressInfo account={account} />}
    </NormalScreenContainer>
  )
}

/**
 * A component of its own because its hooks need an account that exists, and hooks must not be
 * called conditionally in the screen above.
 */
function AddressInfo({account}: {account: Account}) {
  const {t} = useTranslation()
  const colors = useThemeColors()
  const {safeOffBottom} = useSafeSizes()
  const backups = useBackups(account)
  const {whitelist, pin} = useAddressSwitches(account)
  const deleteAccount = useDeleteAccountModal()
  // The rest of each entry goes straight to AppSwitch as props. The label is taken out first and
  // also serves as the React key, so the labels must differ.
  const switches = [
    {label: t('page.addressDetail.add-to-whitelist'), ...whitelist},
    {label: t('page.addressDetail.pin'), ...pin},
  ]
  // The safe offset is added to the padding: an offset of 34 leaves 54 below the delete row, which
  // keeps it clear of the screen's edge.
  return (
    <ScrollView contentContainerStyle={{gap: 20, padding: 20, paddingTop: 8, paddingBottom: 20 + safeOffBottom}}>
      <AddressFactsCard account={account} />
      <RowGroup>
        {backups.map(({title, start}) => (
          <Row key={title} label={title} showArrow onPress={start} />
        ))}
      </RowGroup>
      {switches.map(({label, ...control}) => (
        <RowGroup key={label}>
          <Row label={label}>
            <AppSwitch aria-label={label} {...control} />
          </Row>
        </RowGroup>
      ))}
      <RowGroup>
        <Row
          label={t('page.addressDetail.delete-address')}
          labelStyle={{color: colors['red-default']}}
          showArrow
          onPress={() => deleteAccount({account})}
        />
      </RowGroup>
    </ScrollView>
  )
}
