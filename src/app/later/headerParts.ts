/*
 * Ties the names of header parts to their components, so the navigation can ask for a part by name
 * without importing the features.
 */
import {ScreenHeaderAccountSwitcher} from '@/features/accounts/ScreenHeaderAccountSwitcher'
import {AddressListScreenButton} from '@/features/addresses/lists/AddressListScreenButton'
import {ImportMoreAddressScreenButton} from '@/features/importMore/list/ImportMoreAddressScreenButton'
import {CloudBackupButton} from '@/features/onboarding/cloud/restore/CloudBackupButton'
import type {HeaderPartViews} from '../navigation/headerPart'

/** The place of a part without a line stays empty. */
export const headerParts: HeaderPartViews = {
  // A function, as in the table of screens, so the import is read only when the part is asked for.
  AddressListScreenButton: () => AddressListScreenButton,
  CloudBackupButton: () => CloudBackupButton,
  ImportMoreAddressScreenButton: () => ImportMoreAddressScreenButton,
  ScreenHeaderAccountSwitcher: () => ScreenHeaderAccountSwitcher,
}
