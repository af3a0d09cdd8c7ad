import {getSafeVersion} from './facade/createSafeService'
import {execGnosisTransaction} from './facade/execGnosisTransaction'
import * as messages from './facade/messages'
import * as safes from './facade/safes'
import * as transactions from './facade/transactions'

/** What screens do with Safe accounts. The request flow imports the single files: executing goes through that flow. */
export const apisSafe = {...safes, getSafeVersion, ...transactions, execGnosisTransaction, ...messages}
