export const browser = {
  BrowserBookmarkSection: {
    fold: 'Show less',
    showAll: 'Show all',
    title: 'Favorites',
  },
  BrowserHeader: {
    searchAndroid: 'Search Dapp or enter URL',
    searchIos: 'Search website or enter URL',
  },
  CurrentPopup: {
    connectChain: 'Connected Chain',
    connectWallet: 'Connected Wallet',
    disconnect: 'Disconnect',
    title: 'Current Connection',
  },
}
