export const browserManage = {
  BrowserBookmarkList: {
    title: 'Favorites',
  },
  BrowserHistoryList: {
    title: 'History',
  },
  BrowserTabList: {
    closeAllTabs: 'Close All Tabs',
  },
  option: {
    favorites: 'Favorites',
    history: 'History',
    tab: 'Tabs',
  },
}
