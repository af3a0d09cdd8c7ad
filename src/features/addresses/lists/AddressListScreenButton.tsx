/*
 * Puts a plus-style button into the header of an address list and starts adding an address of the
 * matching kind. The table pairs each kind with its label and its action, and the component merely
 * looks up the entry for its `type`.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {openAddAddressSheet} from '@/features/accounts/addressSheets'
import {TouchableView} from '@/ui/components/TouchableView'
import {CreateAddressSVG} from '@/ui/icons/addressIcons'

/**
 * The keys are also the permitted values of `type`, so a new entry here extends the property by
 * itself. `as const` keeps the labels as literal types instead of plain strings.
 */
const BUTTONS = {
  address: {label: 'page.addressDetail.addressListScreen.addAddress', add: openAddAddressSheet},
  'watch-address': {
    label: 'page.addressDetail.watchAddressListScreen.addWatchAddress',
    // Wrapped in a function so that it navigates at the press, not when the table is built.
    add: () => navigate(RootNames.StackAddress, {screen: RootNames.ImportWatchAddress2024}),
  },
  'safe-address': {
    label: 'page.addressDetail.safeAddressListScreen.addSafeAddress',
    add: () => navigate(RootNames.StackAddress, {screen: RootNames.ImportSafeAddress2024}),
  },
} as const

/** In the header of a list: adds an address of the kind that the list shows. */
export function AddressListScreenButton({type = 'address'}: {type?: keyof typeof BUTTONS}) {
  const {t} = useTranslation()
  const {label, add} = BUTTONS[type]
  return (
    <TouchableView aria-label={t(label)} hitSlop={10} style={styles.button} onPress={add}>
      <CreateAddressSVG width={24} height={24} />
    </TouchableView>
  )
}

const styles = StyleSheet.create({
  button: {paddingHorizontal: 6, paddingVertical: 4},
})
