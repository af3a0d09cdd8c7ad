export const customTestnet = {
  add: 'Add Custom Network',
  AddFromChainList: {
    empty: 'No chain found',
    search: 'Search by network name or ID',
    tips: {
      added: 'You have already added this chain',
      supported: 'Ferno already supports this chain',
    },
    title: 'Quick Add from Chainlist',
  },
  ConfirmModifyRpcModal: {
    desc: 'Ferno already supports this chain. Do you want to modify its RPC URL?',
  },
  currency: 'Currency',
  CustomTestnetForm: {
    blockExplorerUrl: 'Block Explorer URL (Optional)',
    id: 'Chain ID',
    idInvalid: 'The chain ID must be a whole number above 0',
    idRequired: 'Please enter the chain ID',
    name: 'Network Name',
    nameRequired: 'Please enter the network name',
    nativeTokenSymbol: 'Currency Symbol',
    nativeTokenSymbolRequired: 'Please enter the currency symbol',
    rpcUrl: 'RPC URL',
    rpcUrlRequired: 'Please enter the RPC URL',
    urlInvalid: 'Please enter a valid URL that begins with https:// or http://',
  },
  desc: "Ferno can't verify the safety of custom networks. Only add networks that you trust.",
  empty: 'No custom network',
  id: 'ID',
  signTx: {
    title: 'Transaction Data',
  },
}
