import {ScreenHeaderAccountSwitcher} from '@/features/accounts/ScreenHeaderAccountSwitcher'
import {AddressListScreenButton} from '@/features/addresses/lists/AddressListScreenButton'
import {ImportMoreAddressScreenButton} from '@/features/importMore/list/ImportMoreAddressScreenButton'
import type {HeaderPartViews} from '../navigation/headerPart'

/** The place of a part without a line stays empty. */
export const headerParts: HeaderPartViews = {
  AddressListScreenButton: () => AddressListScreenButton,
  ImportMoreAddressScreenButton: () => ImportMoreAddressScreenButton,
  ScreenHeaderAccountSwitcher: () => ScreenHeaderAccountSwitcher,
}
