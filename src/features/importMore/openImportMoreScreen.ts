import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {type HeldSecret, secretHolder} from '@/core/keyring/secretHolder'

/** Opens the classic screen with further addresses of a seed phrase. The route carries only the secret's handle. */
export function openImportMoreScreen(secret: HeldSecret, keyringId?: number) {
  navigate(RootNames.StackAddress, {
    screen: RootNames.ImportMoreAddress,
    params: {type: KEYRING_TYPE.HdKeyring, secret: secretHolder.put(secret), keyringId},
  })
}
