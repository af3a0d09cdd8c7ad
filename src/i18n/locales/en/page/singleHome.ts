export const singleHome = {
  appChain: 'App Chain',
  emptyToken: {
    buyBody: 'Pay with a card or another payment method',
    buyHeader: 'Buy Crypto',
    desc: 'Add assets to start using Ferno',
    receiveBody: 'Send assets here from another wallet or exchange',
    receiveHeader: 'Receive Crypto',
    title: 'Fund Your Wallet',
  },
  nft: {
    floorPrice: 'Floor price',
  },
  sectionHeader: {
    Defi: 'DeFi',
    Nft: 'NFTs',
    NoData: 'No {{name}} yet',
    Token: 'Tokens',
    totalChain: 'All Chains ({{count}})',
  },
}
