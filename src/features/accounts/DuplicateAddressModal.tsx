/*
 * Tells the user that an address is already in the wallet, and offers to open that account.
 * `useDuplicateAddressModal` shares the visibility and the wanted address, type and brand through
 * atoms. The inner `Dialog` looks up the full account for them, because the account's home needs
 * it as a parameter. Each way out ends in the same `hide`.
 */
import {useAtomValue} from 'jotai'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {isSameAddress} from '@/core/foundation/format/address'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {CentredModal} from '@/ui/components/CentredModal'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {
  duplicateAddressModalParamsAtom,
  duplicateAddressModalVisibleAtom,
  useDuplicateAddressModal,
} from './useDuplicateAddressModal'

/** The dialog that `useDuplicateAddressModal` opens. */
export function DuplicateAddressModal() {
  const {t} = useTranslation()
  const {hide} = useDuplicateAddressModal()
  const visible = useAtomValue(duplicateAddressModalVisibleAtom)
  // Serves twice: as the label of the modal and as the visible heading.
  const title = t('page.newAddress.privateKey.repeatImportTips')
  return (
    <CentredModal visible={visible} label={title} onCancel={hide}>
      <Dialog title={title} onClose={hide} />
    </CentredModal>
  )
}

/** Exists only while it shows, so it reads the accounts anew each time. */
function Dialog({title, onClose}: {title: string; onClose: () => void}) {
  const {styles} = useTheme2024({getStyle})
  const wanted = useAtomValue(duplicateAddressModalParamsAtom)
  // All three fields must match, as one address can be held under several types or brands. Without
  // params the comparison of types fails first, which is also why `wanted.brandName` needs no
  // `?.`. The result is undefined until the list holds the account.
  const account = useAccounts().accounts.find(
    ({address, type, brandName}) =>
      isSameAddress(address, wanted?.address) && type === wanted?.type && brandName === wanted.brandName,
  )

  // With an account found, confirming navigates first and closes after that. Without one it only
  // closes, so the button does not leave the user stuck.
  function openAccount() {
    if (account) navigate(RootNames.SingleAddressStack, {screen: RootNames.SingleAddressHome, params: {account}})
    onClose()
  }

  // The panel is drawn even without an account, and its minimum height of 72 keeps the place until
  // the item appears.
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <View style={styles.panel}>{account && <AddressItem account={account} />}</View>
      <FooterButtonGroup style={styles.buttons} onCancel={onClose} onConfirm={openAccount} />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    width: '100%',
    maxWidth: 352,
    gap: 20,
    paddingVertical: 20,
    paddingHorizontal: 12,
    // In the dark theme the card has the colour of the dimmed screen.
    borderWidth: 1,
    borderRadius: 20,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  title: {...roundedFont(18, '700', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  panel: {minHeight: 72, padding: 12, borderWidth: 1, borderRadius: 16, borderColor: colors2024['neutral-line']},
  buttons: {padding: 0},
}))
