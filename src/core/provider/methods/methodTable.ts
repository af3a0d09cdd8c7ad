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

interface MethodRules {
  /** Needs neither an unlocked wallet nor a connected site. */
  isSafe?: boolean
  /** Only code inside the app calls it. */
  isPrivate?: boolean
  /** What a person must approve first. */
  approval?: {component: string; condition: ApprovalCondition; height?: number}
}

const SAFE: MethodRules = {isSafe: true}
const PRIVATE: MethodRules = {isPrivate: true}

/** By handler. One that is not listed needs an unlocked wallet and a connected site, and no approval. */
const RULES: ReadonlyMap<string, MethodRules> = new Map(
  Object.entries<MethodRules>({
    ethRpc: PRIVATE,
    _signTypedData: PRIVATE,
    _checkAddress: PRIVATE,

    ethAccounts: SAFE,
    ethChainId: SAFE,
    netVersion: SAFE,
    web3ClientVersion: SAFE,
    netListening: SAFE,
    walletGetPermissions: SAFE,
    walletRevokePermissions: SAFE,

    ethSendTransaction: {approval: {component: 'SignTx', condition: checkTransaction}},
    ethSign: {approval: {component: 'ETHSign', condition: alwaysAsk, height: 390}},
    personalSign: {approval: {component: 'SignText', condition: checkSignText}},
    ethSignTypedData: {approval: {component: 'SignTypedData', condition: v1SignTypedDataVlidation}},
    ethSignTypedDataV1: {approval: {component: 'SignTypedData', condition: v1SignTypedDataVlidation}},
    ethSignTypedDataV3: {approval: {component: 'SignTypedData', condition: signTypedDataVlidation}},
    ethSignTypedDataV4: {approval: {component: 'SignTypedData', condition: signTypedDataVlidation}},
    walletAddEthereumChain: {approval: {component: 'AddChain', condition: checkAddChain}},
    walletSwitchEthereumChain: {approval: {component: 'SwitchChain', condition: checkSwitchChain, height: 650}},
    walletWatchAsset: {approval: {component: 'AddAsset', condition: alwaysAsk, height: 600}},
  }),
)

export function rulesOf(handlerName: string): MethodRules {
  return RULES.get(handlerName) ?? {}
}

/** Approvals of these end in a signature. */
export const SIGNING_COMPONENTS: readonly string[] = ['SignText', 'SignTypedData', 'SignTx']
