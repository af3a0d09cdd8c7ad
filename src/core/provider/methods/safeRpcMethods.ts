/**
 * Plain reads of a chain. They tell nothing about the wallet, so a page may make them before it is connected, and from
 * a tab in the background. The app's own reads are let through by this list too, among them those that an EVM library
 * makes on behalf of a Safe account.
 */
export const SAFE_RPC_METHODS: readonly string[] = [
  'net_version',
  'eth_chainId',
  'eth_blockNumber',
  'eth_call',
  'eth_estimateGas',
  'eth_feeHistory',
  'eth_gasPrice',
  'eth_getBalance',
  'eth_getBlockByHash',
  'eth_getBlockByNumber',
  'eth_getCode',
  'eth_getLogs',
  'eth_getStorageAt',
  'eth_getTransactionByHash',
  'eth_getTransactionCount',
  'eth_getTransactionReceipt',
  'eth_maxPriorityFeePerGas',
]
