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
  controls: {
    closeBrowser: 'Close browser',
    closeTab: 'Close {{name}}',
    connectedOn: 'Connected on {{chain}}',
    favorite: 'Favorite {{name}}',
    menu: 'Page menu',
    newTab: 'New tab',
    next: 'Next page',
    notConnected: 'Not connected',
    previous: 'Previous page',
    reload: 'Reload',
    startPage: 'Start page',
    tabs: 'Tabs: {{count}}',
  },
  CurrentPopup: {
    connectChain: 'Connected Chain',
    connectWallet: 'Connected Wallet',
    disconnect: 'Disconnect',
    title: 'Current Connection',
  },
}
