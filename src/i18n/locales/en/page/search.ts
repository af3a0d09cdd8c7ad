export const search = {
  header: {
    favoriteTitle: 'Favorites',
    placeHolder: 'Search tokens, Dapps and websites',
    SearchChain: 'Search Chain',
    searchPlaceHolder: 'Search by Token Name / Address',
  },
  searchWeb: {
    noResult: 'No Results for',
    noResults: 'No Results',
    searching: 'Results for',
    searchTips: 'Enter a name or address to search',
    title: 'Search the Web',
  },
  sectionHeader: {
    AllChains: 'All Chains',
    Defi: 'DeFi',
    NFT: 'NFTs',
    token: 'Tokens',
  },
  tokenItem: {
    domainVerified: 'Verified issuer',
    gasToken: 'Gas Token',
    Issuedby: 'Issued by',
    scamWarningTips: 'This token is suspicious. Please be careful.',
    verifyDangerTips: 'This token is not verified and may be a scam',
  },
}
