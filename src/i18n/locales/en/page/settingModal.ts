export const settingModal = {
  clearAppCache: {
    button: {
      clear: 'Clear',
      clear_and_quit: 'Clear and Quit',
    },
    clearAppCacheDesc:
      'Your wallets and settings stay. Balances and history will be loaded again. Do you want to clear the app cache?',
    failed: 'The app cache could not be cleared. Please try again.',
    iOSToastDesc: 'Balances and history will be loaded again when you need them.',
    iOSToastTitle: 'App Cache Cleared',
    title: 'Clear App Cache',
  },
  clearBrowserData: {
    button: 'Clear',
    desc: 'This closes all tabs and clears your browsing history. Your favorites stay.',
    done: 'Cleared',
    title: 'Clear Browser Data',
  },
  themeMode: {
    title: 'Theme',
  },
}
