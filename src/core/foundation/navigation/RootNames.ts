/** Every route, in groups by the navigator that mounts it. A route's name is its key. */
export const RootNames = {
  // Root tab container
  StackMain: 'StackMain',
  StackBrowser: 'StackBrowser',

  // StackMain
  StackGetStarted: 'StackGetStarted',
  StackRoot: 'StackRoot',
  StackHomeNonTab: 'StackHomeNonTab',
  SingleAddressStack: 'SingleAddressStack',
  Unlock: 'Unlock',
  NotFound: 'NotFound',
  StackTestkits: 'StackTestkits',
  AccountTransaction: 'AccountTransaction',
  StackTransaction: 'StackTransaction',
  StackSettings: 'StackSettings',
  StackAddress: 'StackAddress',
  StackDapps: 'StackDapps',
  NftDetail: 'NftDetail',
  DeFiDetail: 'DeFiDetail',
  TokenDetail: 'TokenDetail',
  Scanner: 'Scanner',

  // StackGetStarted
  GetStarted: 'GetStarted',
  GetStartedScreen2024: 'GetStartedScreen2024',

  // StackRoot
  Home: 'Home',

  // StackHomeNonTab
  Search: 'Search',

  // SingleAddressStack
  SingleAddressHome: 'SingleAddressHome',

  // StackTestkits
  NewUserGetStarted2024: 'NewUserGetStarted2024',
  DevUIFontShowCase: 'DevUIFontShowCase',
  DevUIFormShowCase: 'DevUIFormShowCase',
  DevUIAccountShowCase: 'DevUIAccountShowCase',
  DevUIScreenContainerShowCase: 'DevUIScreenContainerShowCase',
  DevUIDapps: 'DevUIDapps',
  DevDataSQLite: 'DevDataSQLite',

  // AccountTransaction
  MyBundle: 'MyBundle',

  // StackTransaction
  SendTo: 'SendTo',
  SendHistory: 'SendHistory',
  SendInput: 'SendInput',
  WhitelistInput: 'WhitelistInput',
  SelectImportAddress: 'SelectImportAddress',
  SelectTypeAddress: 'SelectTypeAddress',
  Send: 'Send',
  MultiSend: 'MultiSend',
  SendNFT: 'SendNFT',
  Receive: 'Receive',
  MultiAddressHistory: 'MultiAddressHistory',
  History: 'History',
  HistoryFilterScam: 'HistoryFilterScam',
  GnosisTransactionQueue: 'GnosisTransactionQueue',
  Swap: 'Swap',
  MultiSwap: 'MultiSwap',
  Approvals: 'Approvals',
  BatchRevoke: 'BatchRevoke',
  Bridge: 'Bridge',
  MultiBridge: 'MultiBridge',
  ZodOveraze: 'ZodOveraze',
  CopyTrading: 'CopyTrading',
  CopyTradingTokenDetail: 'CopyTradingTokenDetail',
  Buy: 'Buy',
  MultiBuy: 'MultiBuy',
  HistoryDetail: 'HistoryDetail',
  HistoryLocalDetail: 'HistoryLocalDetail',

  // StackSettings
  Settings: 'Settings',
  SetPassword: 'SetPassword',
  CustomTestnet: 'CustomTestnet',

  // StackAddress
  AddressList: 'AddressList',
  AddressAssetsOverview: 'AddressAssetsOverview',
  ReceiveAddressList: 'ReceiveAddressList',
  ApprovalAddressList: 'ApprovalAddressList',
  WatchAddressList: 'WatchAddressList',
  SafeAddressList: 'SafeAddressList',
  ImportNewAddress: 'ImportNewAddress',
  ImportHardwareAddress: 'ImportHardwareAddress',
  ImportSuccess: 'ImportSuccess',
  ImportSuccess2024: 'ImportSuccess2024',
  ImportWatchAddress: 'ImportWatchAddress',
  ImportWatchAddress2024: 'ImportWatchAddress2024',
  ImportMethods: 'ImportMethods',
  ImportSafeAddress: 'ImportSafeAddress',
  ImportSafeAddress2024: 'ImportSafeAddress2024',
  CreateSelectMethod: 'CreateSelectMethod',
  CreateNewAddress: 'CreateNewAddress',
  CreateSelectOnCurrentSeed: 'CreateSelectOnCurrentSeed',
  SetPassword2024: 'SetPassword2024',
  CreateChooseBackup: 'CreateChooseBackup',
  AddressDetail: 'AddressDetail',
  ImportMoreAddress: 'ImportMoreAddress',
  ImportPrivateKey: 'ImportPrivateKey',
  ImportPrivateKey2024: 'ImportPrivateKey2024',
  ImportMnemonic: 'ImportMnemonic',
  ImportMnemonic2024: 'ImportMnemonic2024',
  PreCreateMnemonic: 'PreCreateMnemonic',
  CreateMnemonic: 'CreateMnemonic',
  AddMnemonic: 'AddMnemonic',
  CreateMnemonicBackup: 'CreateMnemonicBackup',
  CreateMnemonicVerify: 'CreateMnemonicVerify',
  BackupPrivateKey: 'BackupPrivateKey',
  BackupMnemonic: 'BackupMnemonic',
  RestoreFromCloud: 'RestoreFromCloud',
  SyncExtensionPassword: 'SyncExtensionPassword',
  SyncExtensionAccountSuccess: 'SyncExtensionAccountSuccess',

  // StackDapps
  Dapps: 'Dapps',
  FavoriteDapps: 'FavoriteDapps',

  // StackBrowser
  BrowserScreen: 'BrowserScreen',
  BrowserManageScreen: 'BrowserManageScreen',

  // No screen yet
  StackBottom: 'StackBottom',
  Points: 'Points',
  CustomRPC: 'CustomRPC',
  SetBiometricsAuthentication: 'SetBiometricsAuthentication',
  ProviderControllerTester: 'ProviderControllerTester',
  ImportAddress2Whitelist: 'ImportAddress2Whitelist',
  TypeAddress2Whitelist: 'TypeAddress2Whitelist',
  ConfirmAddress: 'ConfirmAddress',
  WhitelistConfirm: 'WhitelistConfirm',
  MultiSendNFT: 'MultiSendNFT',
  ImportLedger: 'ImportLedger',
  DappWebViewStubOnHome: 'DappWebViewStubOnHome',
  SyncExtensionImported: 'SyncExtensionImported',
} as const

export type RootName = keyof typeof RootNames
