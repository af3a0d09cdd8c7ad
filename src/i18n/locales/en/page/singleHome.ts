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
  favorite: 'Favorite',
  nft: {
    floorPrice: 'Floor price',
  },
  removeFilter: 'Remove filter: {{name}}',
  sectionHeader: {
    Defi: 'DeFi',
    Nft: 'NFTs',
    NoData: 'No {{name}} yet',
    Token: 'Tokens',
    totalChain: 'All Chains ({{count}})',
  },
}
