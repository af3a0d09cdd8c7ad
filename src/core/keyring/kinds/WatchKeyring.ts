/*
 * Lists watched addresses with the behaviour inherited from `AddressListKeyring`, setting only its
 * own type.
 */
import {KEYRING_TYPE} from '../keyringTypes'
import {AddressListKeyring} from './AddressListKeyring'

/** Addresses that are only watched. */
export class WatchKeyring extends AddressListKeyring {
  static readonly type = KEYRING_TYPE.WatchAddressKeyring
  readonly type = KEYRING_TYPE.WatchAddressKeyring
}
