/*
 * Draws one account as a row: a delete button, the account itself, then buttons to rename it and
 * to open its detail. Each action is handed to a modal hook, so the card changes no account itself
 * and keeps no state. Just the detail receives `onCancel`; deleting and renaming leave the
 * surrounding sheet to its owner.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {usePinAddresses} from '@/core/accounts/list/usePinAddresses'
import {AddressItemInner2024} from '@/features/accounts/AddressItemEntry'
import {useAddressDetailModal} from '@/features/accounts/useAddressDetailModal'
import {useAliasNameEditModal} from '@/features/accounts/useAliasNameEditModal'
import {useDeleteAccountModal} from '@/features/accounts/useDeleteAccountModal'
import {WalletPin} from '@/ui/accounts/WalletPin'
import {Card} from '@/ui/components/Card'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcEditPenCC, RcIconAddressDelete} from '@/ui/icons/addressIcons'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'

const MoreIcon = glyphIcon('ellipsis')

/** An account with buttons to delete it, to rename it and to open its detail, which calls `onCancel` when it closes. */
export function QuickCard({account, onCancel}: {account: Account; onCancel: () => void}) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  // A card is mounted for each account in the list, so the hook's own fetching is turned off here.
  const {isPinnedAccount} = usePinAddresses({disableAutoFetch: true})
  const deleteAccount = useDeleteAccountModal()
  const nameEditor = useAliasNameEditModal()
  const showDetail = useAddressDetailModal()
  // `||` makes an empty alias fall back to the address too, so the button labels have a name to
  // speak.
  const name = account.aliasName || account.address
  return (
    <Card style={styles.card}>
      <IconButton
        label={`${t('page.addressDetail.addressListScreen.delete')}, ${name}`}
        Icon={RcIconAddressDelete}
        color={colors2024['red-default']}
        onPress={() => deleteAccount({account, onFinished: () => toast.success(t('global.Deleted'))})}
      />
      <AddressItemInner2024 account={account} hiddenPin hiddenArrow style={styles.account} />
      <IconButton
        label={`${t('page.addressDetail.addressListScreen.edit')}, ${name}`}
        Icon={RcEditPenCC}
        color={colors2024['neutral-body']}
        onPress={() => nameEditor.show(account)}
      />
      <IconButton
        label={`${t('screens.addressStackTitle.AddressDetail')}, ${name}`}
        Icon={MoreIcon}
        color={colors2024['neutral-body']}
        onPress={() => showDetail({account, onCancel})}
      />
      {isPinnedAccount(account) && <WalletPin />}
    </Card>
  )
}

/**
 * `label` is spoken by screen readers and not drawn. It includes the account's name because the
 * same three buttons repeat in each row.
 */
interface IconButtonProps {
  label: string
  Icon: IconComponent
  color: string
  onPress: () => void
}

/**
 * The icon is 20 wide in a button of 44, which leaves 12 on each side that also reacts to a press.
 */
function IconButton({label, Icon, color, onPress}: IconButtonProps) {
  return (
    <TouchableView aria-label={label} style={styles.button} onPress={onPress}>
      <Icon width={20} height={20} color={color} />
    </TouchableView>
  )
}

/**
 * The account takes the width that the buttons leave: in a card 320 wide, 320 - 2 * 4 - 3 * 44 =
 * 180. Its background is transparent so that the card's own shows through, and its `minHeight` of
 * 76 sets the row's height, since the card has no vertical padding.
 */
const styles = StyleSheet.create({
  card: {flexDirection: 'row', paddingHorizontal: 4, paddingVertical: 0, borderRadius: 20},
  account: {flex: 1, minHeight: 76, paddingHorizontal: 0, backgroundColor: 'transparent'},
  button: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
})
