/**
 * Everything that screens ask of the services, one group for each subject. Facades import each other's files, never
 * this one.
 */
export {apiCustomRPC} from './chains/apiCustomRPC'
export {apiCustomTestnet} from './chains/apiCustomTestnet'
export {apiBalance} from './database/balance/apiBalance'
export * as apiContact from './keyring/apis/apiContact'
export * as apiKeyring from './keyring/apis/apiKeyring'
export * as apiMnemonic from './keyring/apis/apiMnemonic'
export * as apiPageStateCache from './keyring/apis/apiPageStateCache'
export * as apiPrivateKey from './keyring/apis/apiPrivateKey'
export * as apiAccount from './keyring/apis/apisAccount'
export * as apisAccount from './keyring/apis/apisAccount'
export * as apisAddress from './keyring/apis/apisAddress'
export {apisAutoLock} from './lock/apisAutoLock'
export {apisKeychain} from './lock/apisKeychain'
export {apisLock} from './lock/apisLock'
export {apiProvider} from './provider/apiProvider'
export {apisDapp} from './provider/apisDapp'
export {apisTransactionHistory} from './services/apisTransactionHistory'
