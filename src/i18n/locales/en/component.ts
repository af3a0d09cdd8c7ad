/**
 * English texts for parts of the interface such as selectors, popups, warnings and media controls,
 * grouped by the part that shows them. Names in double braces are filled in by the caller and must
 * stay the same in a translation. Keys that end in _one and _other are asked for without the
 * ending, and count picks between them: allWallets gives "All 1 Wallet" for 1 and "All 3 Wallets"
 * for 3. Some texts, such as "Connection error: ", end in a blank on purpose, because more is
 * joined to them, so trimming them would run the words together.
 */
export const component = {
  AccountSelectDrawer: {
    btn: {
      cancel: 'Cancel',
      proceed: 'Proceed',
    },
  },
  AccountSelector: {
    title: 'Select Wallet',
  },
  accountSwitcher: {
    allWallets_one: 'All {{count}} Wallet',
    allWallets_other: 'All {{count}} Wallets',
    noAddress: 'No Address Now',
    screenHeaderSubTitle_one: 'All {{count}} wallet',
    screenHeaderSubTitle_other: 'All {{count}} wallets',
  },
  AuthenticationModal: {
    passwordPlaceholder: 'Enter the Password to Confirm',
  },
  AuthenticationModals: {
    biometrics: {
      disable: 'Disable {{ bioType }}',
      disableTip: 'Stop unlocking Ferno with {{ bioType }}',
      enable: 'Enable {{ bioType }}',
      enableTip: 'Unlock Ferno with {{ bioType }}',
    },
    processBiometrics: {
      authFailed: 'Biometrics authentication failed',
      cancel: 'Cancel',
      desc: 'Please use Fingerprint/FaceID to unlock',
      notEnabled: 'Biometrics is not enabled',
      title: 'Biometrics Authentication',
    },
  },
  captureAlert: {
    text: 'For your protection, screenshots/screen recordings are disabled when viewing your seed phrase or private key.',
    title: 'Safety alert',
  },
  closesSheet: 'Tap to close the Bottom Sheet',
  Contact: {
    EditModal: {
      title: 'Edit address note',
    },
    EditWhitelist: {
      backModalContent: "Your changes won't be saved",
      backModalTitle: 'Discard Changes',
    },
    ListModal: {
      authModal: {
        title: 'Save to Whitelist',
      },
      title: 'Select Address',
      whitelistDisabled: 'Whitelist is disabled, so you can send assets to any address',
      whitelistEnabled:
        'Whitelist is enabled, so you can only send assets to whitelisted addresses unless you disable it in "Settings"',
    },
  },
  curveChart: {
    empty: 'No chart data',
    label: 'Chart from {{first}} to {{last}}',
  },
  externalSwapBrideDappPopup: {
    bridgeOnDapp: 'Bridge on Dapp',
    chainNotSupported: 'This chain is not supported yet',
    help: 'Use a third-party Dapp for this chain instead',
    noDapp: 'No Dapp available',
    noDapps: 'No Dapp available on this chain',
    noQuotesForChain: 'No quotes available for this chain yet',
    selectADapp: 'Select a Dapp',
    swapOnDapp: 'Swap on Dapp',
    thirdPartyDappToProceed: 'Please use a third-party Dapp to proceed',
    viewDappOptions: 'View Dapp options',
  },
  gasAccount: {
    deposit: 'Deposit',
    depositPopup: {
      amount: 'Amount',
      desc: "Deposit to Ferno's Velkor L2 Account. No extra fee, instant withdrawals.",
      selectToken: 'Select Token',
      title: 'Deposit',
      token: 'Token',
    },
    depositWithPay: 'Buy with',
    depositWithPayDesc: 'Store fee applies, no withdrawals',
    depositWithToken: 'Deposit with Token',
    depositWithTokenDesc: 'No extra fee, instant withdrawals',
    gasExceed: "Your ZodOveraze balance can't exceed $1000",
    history: {
      noHistory: 'No history yet',
    },
    loginConfirmModal: {
      desc: 'Sign a message with this wallet to log in to ZodOveraze',
      title: 'Select Wallet to Login',
    },
    loginInTip: {
      desc: 'Pay Gas Fees on All Chains',
      login: 'Log in ZodOveraze',
      title: 'Deposit USDC / USDT',
    },
    withdraw: 'Withdraw',
    withdrawConfirmModal: {
      button: 'View in Velkor APP',
      title: 'Transferred to your Velkor L2 Wallet',
    },
    withdrawPopup: {
      amount: 'Amount',
      desc:
        'You can withdraw your ZodOveraze balance to your Velkor L2 Wallet. To move the funds to another chain, log in to your Velkor L2 Wallet.',
      title: 'Withdraw',
      to: 'To',
    },
  },
  globalWarning: {
    buttonText: 'Refresh',
    networkError: {
      globalDesc: 'Info maybe outdated but your funds remain safe.',
      title: 'Connection error: ',
    },
    offlineText: 'Network Error',
    serviceError: {
      balanceDesc: 'your balance may be outdated, but your funds remain safe. ',
      globalDesc: 'Info may be outdated, but your funds remain safe. ',
      quotesDesc: 'quotes may be outdated or missing. ',
      title: 'Network issue: ',
    },
    serviceErrorText: 'Service Error',
  },
  Media: {
    pause: 'Pause',
    play: 'Play',
    preview: 'Preview NFT',
  },
  ModalPreviewNFTItem: {
    FieldLabel: {
      Chain: 'Chain',
      Collection: 'Collection',
      LastPrice: 'Last Price',
      PurschaseDate: 'Purchase Date',
    },
  },
  NFTDetailModal: {
    copies: 'Number of NFTs  {{amount}}',
    FieldLabel: {
      Chain: 'Chain',
      Collection: 'Collection',
      LastPrice: 'Last Price',
      PurschaseDate: 'Purchase Date',
    },
  },
  NFTNumberInput: {
    erc1155Tips: 'Your balance is {{amount}}',
    erc721Tips: 'Only one NFT of ERC 721 can be sent at a time',
    minus: 'One fewer',
    plus: 'One more',
  },
  NoLongerSupports: {
    button: 'Got it',
    desc:
      'The following addresses will be removed. You can still find them in the original wallet app. Import the seed phrase or private key to use them here.',
    title: 'Mobile wallet addresses are no longer supported',
  },
  PillsSwitch: {
    NetSwitchTabs: {
      mainnet: 'Integrated Network',
      testnet: 'Custom Network',
    },
  },
  ReserveGasPopup: {
    doNotReserve: "Don't reserve Gas",
    fast: 'Fast',
    instant: 'Instant',
    normal: 'Normal',
    title: 'Reserve Gas',
  },
  SearchBar: {
    secret: 'This may be a seed phrase or private key, so it was not searched for. Please clear the field.',
  },
  selectCexModal: {
    title: 'Select Exchange Source',
  },
  sheet: 'Bottom Sheet',
  sheetBackdrop: 'Bottom sheet backdrop',
  signPermissionCheckModal: {
    reconnect: 'Reconnect Dapp',
    title: "You can't sign with the address this Dapp is connected to. Reconnect the Dapp with another address.",
  },
  Tip: {
    label: 'Tooltip',
  },
  TokenSelector: {
    common: 'Common',
    contextMenu: {
      viewDetail: 'View Detail',
    },
    hot: 'Hot',
    notSupported: 'Not supported',
    recent: 'Recent',
    searchPlaceHolder1: 'Search by Name / Address',
    searchPlaceHolder2: 'Search Token',
  },
  webPage: 'Web page',
  webPageOnlyOnPhone: 'In a browser, the wallet can only show the sites of its local network. This page opens in the app on a phone.',
}
