import type {KeyringAccount} from '@/core/accounts/Account'
import {keyringService, preferenceService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import {underline2Camelcase, WALLET_METHODS} from '../methods/methodNames'
import type {ProviderRequest} from '../ProviderRequest'
import {
  ethAccounts,
  ethChainId,
  ethCoinbase,
  ethRequestAccounts,
  netListening,
  walletGetPermissions,
  walletRequestPermissions,
  walletRevokePermissions,
  web3ClientVersion,
} from './accounts'
import {walletAddEthereumChain, walletSwitchEthereumChain, walletWatchAsset} from './chains'
import {_checkAddress} from './checkAddress'
import {ethRpc, netVersion} from './ethRpc'
import {ethSendTransaction} from './ethSendTransaction'
import {
  _signTypedData,
  ethSign,
  ethSignTypedData,
  ethSignTypedDataV1,
  ethSignTypedDataV3,
  ethSignTypedDataV4,
  personalEcRecover,
  personalSign,
} from './signMessages'

/** Accounts as code inside the app asks for them. No page reaches these: they are not the controller's own. */
class BaseController {
  /** The first account becomes the current one when there is none. */
  async getCurrentAccount(): Promise<KeyringAccount | null> {
    const accounts = await this.getAccounts()
    const current = this.syncGetCurrentAccount()
    if (current && accounts.some(({address}) => isSameAddress(address, current.address))) return {...current}
    const [first] = accounts
    if (!first) return null
    const {type, address, brandName} = first
    preferenceService.setCurrentAccount({type, address, brandName})
    return {...first}
  }

  syncGetCurrentAccount(): KeyringAccount | null {
    return preferenceService.getFallbackAccount()
  }

  getAccounts(): Promise<KeyringAccount[]> {
    return keyringService.getAllVisibleAccountsArray()
  }
}

/** Answers requests. Its own fields are the methods, by name; which of them a page may call stands in the rules. */
class ProviderController extends BaseController {
  readonly ethRpc = ethRpc
  readonly ethRequestAccounts = ethRequestAccounts
  readonly ethAccounts = ethAccounts
  readonly ethCoinbase = ethCoinbase
  readonly ethChainId = ethChainId
  readonly ethSendTransaction = ethSendTransaction
  readonly netVersion = netVersion
  readonly web3ClientVersion = web3ClientVersion
  readonly ethSign = ethSign
  readonly personalSign = personalSign
  readonly _signTypedData = _signTypedData
  readonly ethSignTypedData = ethSignTypedData
  readonly ethSignTypedDataV1 = ethSignTypedDataV1
  readonly ethSignTypedDataV3 = ethSignTypedDataV3
  readonly ethSignTypedDataV4 = ethSignTypedDataV4
  readonly walletAddEthereumChain = walletAddEthereumChain
  readonly walletSwitchEthereumChain = walletSwitchEthereumChain
  readonly walletWatchAsset = walletWatchAsset
  readonly walletRequestPermissions = walletRequestPermissions
  readonly walletGetPermissions = walletGetPermissions
  readonly walletRevokePermissions = walletRevokePermissions
  readonly personalEcRecover = personalEcRecover
  readonly netListening = netListening
  readonly _checkAddress = _checkAddress
}

const providerController = new ProviderController()

export type Handler = (request: ProviderRequest) => Promise<unknown>

const {ethRpc: _, _signTypedData: _sign, _checkAddress: _check, ...requestable} = providerController
const handlers: ReadonlyMap<string, Handler> = new Map(Object.entries<Handler>(requestable))

/** By the exact name of the method only: the sheets go by that name, and would show another spelling wrongly. */
export function findHandler(method: string): Handler | undefined {
  return WALLET_METHODS.includes(method) ? handlers.get(underline2Camelcase(method)) : undefined
}
