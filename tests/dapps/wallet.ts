import {notificationService, transactionHistoryService} from '@/core/container'
import {importPrivateKey} from '@/core/keyring/apis/apiPrivateKey'
import {apisLock} from '@/core/lock/apisLock'
import {apisDapp} from '@/core/provider/apisDapp'

/** What a person does on screens that are not here. */
export const walletActions = {apisLock, apisDapp, importPrivateKey, notificationService, transactionHistoryService}

declare global {
  var wallet: typeof walletActions
}
