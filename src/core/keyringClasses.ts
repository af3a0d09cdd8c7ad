import {KeystoneKeyring} from '@/core/hardware/keystone/KeystoneKeyring'
import {LedgerKeyring} from '@/core/hardware/ledger/LedgerKeyring'
import {OneKeyKeyring} from '@/core/hardware/onekey/OneKeyKeyring'
import type {KeyringClass} from '@/core/keyring/Keyring'
import {GnosisKeyring} from '@/core/keyring/kinds/GnosisKeyring'
import {HdKeyring} from '@/core/keyring/kinds/HdKeyring'
import {MockWalletConnectKeyring} from '@/core/keyring/kinds/MockWalletConnectKeyring'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {WatchKeyring} from '@/core/keyring/kinds/WatchKeyring'

/** Every kind of keyring that the wallet can hold. */
export const keyringClasses: KeyringClass[] = [
  MockWalletConnectKeyring,
  WatchKeyring,
  GnosisKeyring,
  SimpleKeyring,
  HdKeyring,
  LedgerKeyring,
  KeystoneKeyring,
  OneKeyKeyring,
]
