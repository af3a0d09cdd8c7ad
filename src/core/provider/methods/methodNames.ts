/** The methods that the wallet answers itself, spelled as pages have to spell them. */
export const WALLET_METHODS: readonly string[] = [
  'eth_accounts',
  'eth_chainId',
  'eth_coinbase',
  'eth_requestAccounts',
  'eth_sendTransaction',
  'eth_sign',
  'eth_signTypedData',
  'eth_signTypedData_v1',
  'eth_signTypedData_v3',
  'eth_signTypedData_v4',
  'net_listening',
  'net_version',
  'personal_ecRecover',
  'personal_sign',
  'wallet_addEthereumChain',
  'wallet_getPermissions',
  'wallet_requestPermissions',
  'wallet_revokePermissions',
  'wallet_switchEthereumChain',
  'wallet_watchAsset',
  'web3_clientVersion',
]

/** "eth_signTypedData_v4" is handled by `ethSignTypedDataV4`. */
export function underline2Camelcase(text: string): string {
  return text.replace(/_(.)/g, (_, letter: string) => letter.toUpperCase())
}
