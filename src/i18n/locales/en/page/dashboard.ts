export const dashboard = {
  assets: {
    AddMainnetToken: {
      isBuiltInToken: 'Ferno already supports this token',
    },
    comingSoon: 'Coming soon...',
    table: {
      blockedTokens_one: '{{count}} blocked token',
      blockedTokens_other: '{{count}} blocked tokens',
      blockedTokens_zero: '{{count}} blocked tokens',
      customizeTokens_one: '{{count}} custom token',
      customizeTokens_other: '{{count}} custom tokens',
      customizeTokens_zero: '{{count}} custom tokens',
      testnetTokens_one: '{{count}} custom network token',
      testnetTokens_other: '{{count}} custom network tokens',
      testnetTokens_zero: '{{count}} custom network tokens',
    },
  },
  hd: {
    howToSwitch: 'How to switch',
  },
  home: {
    chain: 'chain',
    chainEnd: 'chains',
    missingDataTooltip: 'The balance may be incomplete. Failed to load data from {{text}}.',
    search: 'Search',
  },
  offlineChain: {
    chain: 'Support for {{chain}} ends soon',
    tips:
      'Support for {{chain}} ends on {{date}}. Your assets on this chain are not affected, but they will no longer count in your total balance. To access them later, add the chain as a custom network in "Settings".',
  },
  settings: {
    cancel: 'Cancel',
    disableWhitelist: 'Disable Whitelist',
    disableWhitelistTip: 'Once disabled, you can send assets to any address',
    enableWhitelist: 'Enable Whitelist',
    enableWhitelistTip: 'Once enabled, Ferno only lets you send assets to addresses on your whitelist',
  },
  tokenDetail: {
    blocked: 'Blocked',
    blockedTip: 'Blocked tokens are not shown in the token list',
    customized: 'Customized',
    noTransactions: 'No transactions',
    notSelectedCustom: 'Ferno does not list this token. Turn on the switch to add it to your token list.',
    notSupported: 'Tokens on this chain are not supported',
    receive: 'Receive',
    selectedCustom: 'Ferno does not list this token. You have added it to your token list.',
    send: 'Send',
    swap: 'Swap',
    viewInExplorer: 'View {{address}} in the block explorer',
  },
}
