import type {ApprovalModalName} from '@/core/foundation/sheets/approvalSheet'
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
} from '../controller/accounts'
import {walletAddEthereumChain, walletSwitchEthereumChain, walletWatchAsset} from '../controller/chains'
import {netVersion} from '../controller/ethRpc'
import {ethSendTransaction} from '../controller/ethSendTransaction'
import {
  ethSign,
  ethSignTypedData,
  ethSignTypedDataV1,
  ethSignTypedDataV3,
  ethSignTypedDataV4,
  personalEcRecover,
  personalSign,
} from '../controller/signMessages'
import type {ProviderRequest} from '../ProviderRequest'
import {
  type ApprovalCondition,
  alwaysAsk,
  checkAddChain,
  checkSignText,
  checkSwitchChain,
  checkTransaction,
  signTypedDataVlidation,
  v1SignTypedDataVlidation,
} from './approvalConditions'

export type Handler = (request: ProviderRequest) => Promise<unknown>

/** What a person must approve first. */
export interface Approval {
  /** "SwitchChain" has no screen: connected sites switch without asking. */
  component: ApprovalModalName | 'SwitchChain'
  condition: ApprovalCondition
  height: number
}

export interface DappMethod {
  handler: Handler
  /** Whatever needs a connection or an approval needs an unlocked wallet too. An approval needs a connection. */
  needs: 'nothing' | 'connection' | Approval
}

const ask = (component: Approval['component'], condition: ApprovalCondition, height = 800): Approval => ({
  component,
  condition,
  height,
})

/** What pages may ask of the wallet itself, spelled as they have to spell it. */
export const DAPP_METHODS = {
  eth_accounts: {handler: ethAccounts, needs: 'nothing'},
  eth_chainId: {handler: ethChainId, needs: 'nothing'},
  eth_coinbase: {handler: ethCoinbase, needs: 'connection'},
  eth_requestAccounts: {handler: ethRequestAccounts, needs: 'connection'},
  net_listening: {handler: netListening, needs: 'nothing'},
  net_version: {handler: netVersion, needs: 'nothing'},
  web3_clientVersion: {handler: web3ClientVersion, needs: 'nothing'},

  wallet_getPermissions: {handler: walletGetPermissions, needs: 'nothing'},
  wallet_requestPermissions: {handler: walletRequestPermissions, needs: 'connection'},
  wallet_revokePermissions: {handler: walletRevokePermissions, needs: 'nothing'},

  eth_sendTransaction: {handler: ethSendTransaction, needs: ask('SignTx', checkTransaction)},
  eth_sign: {handler: ethSign, needs: ask('ETHSign', alwaysAsk, 390)},
  eth_signTypedData: {handler: ethSignTypedData, needs: ask('SignTypedData', v1SignTypedDataVlidation)},
  eth_signTypedData_v1: {handler: ethSignTypedDataV1, needs: ask('SignTypedData', v1SignTypedDataVlidation)},
  eth_signTypedData_v3: {handler: ethSignTypedDataV3, needs: ask('SignTypedData', signTypedDataVlidation)},
  eth_signTypedData_v4: {handler: ethSignTypedDataV4, needs: ask('SignTypedData', signTypedDataVlidation)},
  personal_sign: {handler: personalSign, needs: ask('SignText', checkSignText)},
  personal_ecRecover: {handler: personalEcRecover, needs: 'connection'},

  wallet_addEthereumChain: {handler: walletAddEthereumChain, needs: ask('AddChain', checkAddChain)},
  wallet_switchEthereumChain: {handler: walletSwitchEthereumChain, needs: ask('SwitchChain', checkSwitchChain, 650)},
  wallet_watchAsset: {handler: walletWatchAsset, needs: ask('AddAsset', alwaysAsk, 600)},
} satisfies Record<string, DappMethod>

export function findDappMethod(name: string): DappMethod | undefined {
  const methods: Record<string, DappMethod> = DAPP_METHODS
  return Object.hasOwn(methods, name) ? methods[name] : undefined
}
