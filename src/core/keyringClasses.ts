import {KeystoneKeyring} from '@/core/hardware/keystone/KeystoneKeyring'
import {LedgerKeyring} from '@/core/hardware/ledger/LedgerKeyring'
import {OneKeyKeyring} from '@/core/hardware/onekey/OneKeyKeyring'
import type {KeyringClass} from '@/core/keyring/Keyring'
import {KEYRING_TYPE, type KeyringType} from '@/core/keyring/keyringTypes'
import {GnosisKeyring} from '@/core/keyring/kinds/GnosisKeyring'
import {HdKeyring} from '@/core/keyring/kinds/HdKeyring'
import {MockWalletConnectKeyring} from '@/core/keyring/kinds/MockWalletConnectKeyring'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {WatchKeyring} from '@/core/keyring/kinds/WatchKeyring'

/** A keyring of a type without a line could not be restored from the vault. */
export const keyringClasses: Readonly<Record<KeyringType, KeyringClass>> = {
  [KEYRING_TYPE.WalletConnectKeyring]: MockWalletConnectKeyring,
  [KEYRING_TYPE.WatchAddressKeyring]: WatchKeyring,
  [KEYRING_TYPE.GnosisKeyring]: GnosisKeyring,
  [KEYRING_TYPE.SimpleKeyring]: SimpleKeyring,
  [KEYRING_TYPE.HdKeyring]: HdKeyring,
  [KEYRING_TYPE.LedgerKeyring]: LedgerKeyring,
  [KEYRING_TYPE.KeystoneKeyring]: KeystoneKeyring,
  [KEYRING_TYPE.OneKeyKeyring]: OneKeyKeyring,
}
