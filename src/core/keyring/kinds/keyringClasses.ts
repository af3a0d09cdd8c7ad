import type {KeyringClass} from '../Keyring'
import {GnosisKeyring} from './GnosisKeyring'
import {HdKeyring} from './HdKeyring'
import {MockWalletConnectKeyring} from './MockWalletConnectKeyring'
import {SimpleKeyring} from './SimpleKeyring'
import {WatchKeyring} from './WatchKeyring'

/** Every kind of keyring that the wallet can hold. */
export const keyringClasses: KeyringClass[] = [
  MockWalletConnectKeyring,
  WatchKeyring,
  GnosisKeyring,
  SimpleKeyring,
  HdKeyring,
]
