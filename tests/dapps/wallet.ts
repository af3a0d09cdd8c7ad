import {importPrivateKey} from '@/core/keyring/apis/apiPrivateKey'
import {apisLock} from '@/core/lock/apisLock'

/** What a person does on screens that are not here. */
export const walletActions = {apisLock, importPrivateKey}

declare global {
  var wallet: typeof walletActions
}
