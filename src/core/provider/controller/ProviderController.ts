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
import {BaseController} from './BaseController'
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

/** Only methods of the controller's own: a page may ask for "toString" too. */
export function findHandler(name: string): Handler | undefined {
  return handlers.get(name)
}
