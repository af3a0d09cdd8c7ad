/*
 * Builds the detail sheet of one account from cards for its head, facts, backups, switches and
 * deletion. `AddressDetail` first looks the account up in the wallet's current list and hands that
 * entry down, so the cards show current data and not what the caller passed in. `onCancel` travels
 * along to the parts that close the sheet or lead away from it.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {isSameAddress} from '@/core/foundation/format/address'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useDeleteAccountModal} from '@/features/accounts/useDeleteAccountModal'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {RcIconAddressDelete} from '@/ui/icons/addressIcons'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AddressInfoItem} from './AddressInfoItem'
import {DetailCard} from './DetailCard'
import {GnosisSafeInfoBar} from './GnosisSafeInfoBar'
import {Item} from './Item'
import {SeedPhraseBar} from './SeedPhraseBar'
import {useAddressFacts, useAddressSwitches} from './useAddressDetail'
import {useBackups} from './useSecretActions'

type DetailProps = SheetProps['ADDRESS_DETAIL']

/** The sheet about one account. It follows the wallet's list, and is empty once the account has left that. */
export function AddressDetail({account: {address, type}, onCancel, onDelete}: DetailProps) {
  const {accounts} = useAccounts()
  // Type and address must both match. The same address under another type is a different account,
  // and showing that one would offer the wrong backups and delete the wrong entry.
  const account = accounts.find(known => known.type === type && isSameAddress(known.address, address))
  return account ? <AddressDetailInner account={account} onCancel={onCancel} onDelete={onDelete} /> : null
}

function AddressDetailInner(props: DetailProps) {
  // The inset is added to the fixed padding: with a `safeOffBottom` of 34 the last card ends 58
  // above the sheet's edge.
  const {safeOffBottom} = useSafeSizes()
  return (
    <View style={{gap: 12, paddingHorizontal: 16, paddingBottom: 24 + safeOffBottom}}>
      <AddressInfoItem account={props.account} />
      <AddressAssetsItem {...props} />
      <AddressBackupItem {...props} />
      <SwitchCards account={props.account} />
      <DeleteCard {...props} />
    </View>
  )
}

function AddressAssetsItem({account, onCancel}: DetailProps) {
  const {t} = useTranslation()
  // `hdPath` is empty for an account without path information, and its row is then left out. The
  // two bars depend on the keyring type, so at most one of them appears.
  const {assets, source, hdPath} = useAddressFacts(account)
  return (
    <DetailCard>
      <Item label={t('page.addressDetail.assets')} value={assets} />
      <Item label={t('page.addressDetail.source')} value={source} />
      {account.type === KEYRING_TYPE.HdKeyring && <SeedPhraseBar account={account} onCancel={onCancel} />}
      {account.type === KEYRING_TYPE.GnosisKeyring && <GnosisSafeInfoBar address={account.address} />}
      {hdPath ? <Item label={t('page.addressDetail.hd-path')} value={hdPath} /> : null}
    </DetailCard>
  )
}

function AddressBackupItem({account, onCancel}: DetailProps) {
  // The hook runs before the early return, as React needs the same hooks on each render. An
  // account without backups gets no card instead of an empty one.
  const backups = useBackups(account, onCancel)
  if (!backups.length) return null
  return (
    <DetailCard>
      {backups.map(({title, start}) => (
        <Item key={title} label={title} showArrow onPress={start} />
      ))}
    </DetailCard>
  )
}

function SwitchCards({account}: {account: Account}) {
  const {t} = useTranslation()
  const {whitelist, pin} = useAddressSwitches(account)
  // Each entry joins a label with the `value` and `onValueChange` of its switch. Below, the label
  // is split off again, and the rest goes to the switch as its properties.
  const rows = [
    {label: t('page.addressDetail.add-to-whitelist'), ...whitelist},
    {label: t('page.addressDetail.pin-in-list'), ...pin},
  ]
  // The label is also the React key, so the two translations have to differ.
  return rows.map(({label, ...control}) => (
    <DetailCard key={label}>
      <Item label={label} value={<AppSwitch2024 aria-label={label} {...control} />} />
    </DetailCard>
  ))
}

function DeleteCard({account, onCancel, onDelete}: DetailProps) {
  const {t} = useTranslation()
  const red = useTheme2024().colors2024['red-default']
  const deleteAccount = useDeleteAccountModal()

  // Passed to the delete dialog as its `onFinished`. The optional `onDelete` runs first, while the
  // sheet has not yet been told to close, and `onCancel` follows in either case.
  function onFinished() {
    onDelete?.()
    onCancel()
  }
  // The press sits on the card, not on the `Item`, so the padding around the row reacts too.
  return (
    <DetailCard onPress={() => deleteAccount({account, onFinished})}>
      <Item
        label={t('page.addressDetail.delete-address')}
        labelStyle={{color: red}}
        value={<RcIconAddressDelete width={20} height={20} color={red} />}
      />
    </DetailCard>
  )
}
