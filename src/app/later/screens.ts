/*
 * Ties every route, apart from the two that the app can open on, to a function that returns its
 * component. Whoever shows a route looks up its line by name and calls it. The key type is
 * ScreenName less FirstScreenName, so a line for a name outside it fails the type check just as a
 * lacking one does. Route and component names often differ: navigation calls use the key, so a
 * component can be renamed without touching them. The table is exported with the other later code,
 * so the first screen need not wait for it.
 */
import type {ScreenName} from '@/core/foundation/navigation/RootNames'
import {AddressDetailScreen} from '@/features/addresses/classic/AddressDetailScreen'
import {
  AddressListScreen,
  SafeAddressListScreen,
  WatchAddressListScreen,
} from '@/features/addresses/lists/addressListScreens'
import {DeFiDetailScreen} from '@/features/assetDetail/DeFiDetailScreen'
import {NFTDetailScreen} from '@/features/assetDetail/NFTDetailScreen'
import {SearchScreen} from '@/features/assetDetail/SearchScreen'
import {TokenDetailScreen} from '@/features/assetDetail/TokenDetailScreen'
import {Bridge, BridgeForMultipleAddress} from '@/features/bridge/BridgeScreen'
import {BrowserManageScreen} from '@/features/browser/BrowserManageScreen'
import {BrowserScreen} from '@/features/browser/BrowserScreen'
import {DappsScreen} from '@/features/browser/dappsHome/DappsScreen'
import {FavoriteDappsScreen} from '@/features/browser/dappsHome/FavoriteDappsScreen'
import {OpenedDappScreen} from '@/features/browser/dappsHome/OpenedDappScreen'
import {BuyScreen, BuyScreenForMultipleAddress} from '@/features/buy/BuyScreen'
import {CustomTestnetScreen} from '@/features/chains/networks/CustomTestnetScreen'
import {CopyTradingScreen} from '@/features/copyTrading/CopyTradingScreen'
import {CopyTradingTokenDetail} from '@/features/copyTrading/CopyTradingTokenDetail'
import {GasAccountScreen} from '@/features/gasAccount/screen/GasAccountScreen'
import {HistoryDetailScreen} from '@/features/history/detail/HistoryDetailScreen'
import {HistoryLocalDetailScreen} from '@/features/history/detail/HistoryLocalDetailScreen'
import {HistoryFilterScamScreen} from '@/features/history/HistoryFilterScamScreen'
import {HistoryScreen, SingleAddressHistoryScreen} from '@/features/history/HistoryScreen'
import {AddressAssetsOverview} from '@/features/home/AddressAssetsOverview'
import {MultiAddressHome} from '@/features/home/MultiAddressHome'
import {HomeScreen} from '@/features/home/oneAddress/HomeScreen'
import {ImportMoreAddressScreen} from '@/features/importMore/list/ImportMoreAddressScreen'
import {SetPasswordScreen} from '@/features/lock/SetPasswordScreen'
import {MyBundleScreen} from '@/features/notFound/MyBundleScreen'
import {NotFoundScreen} from '@/features/notFound/NotFoundScreen'
import {CreateSeedPhraseBackupScreen} from '@/features/onboarding/classicCreate/CreateSeedPhraseBackupScreen'
import {CreateSeedPhraseRickCheckScreen} from '@/features/onboarding/classicCreate/CreateSeedPhraseRickCheckScreen'
import {CreateSeedPhraseVerifyScreen} from '@/features/onboarding/classicCreate/CreateSeedPhraseVerifyScreen'
import {PreCreateSeedPhraseScreen} from '@/features/onboarding/classicCreate/PreCreateSeedPhraseScreen'
import {RestoreFromCloud} from '@/features/onboarding/cloud/restore/RestoreFromCloud'
import {CreateChooseBackup} from '@/features/onboarding/create/CreateChooseBackup'
import {CreateNewAddress} from '@/features/onboarding/create/CreateNewAddress'
import {CreateSelectMethod} from '@/features/onboarding/create/CreateSelectMethod'
import {CreateSelectOnCurrentSeed} from '@/features/onboarding/create/CreateSelectOnCurrentSeed'
import {SetPassword2024} from '@/features/onboarding/create/SetPassword2024'
import {ImportHardwareAddressScreen} from '@/features/onboarding/entry/ImportHardwareAddressScreen'
import {ImportMethods} from '@/features/onboarding/entry/ImportMethods'
import {ImportNewAddressScreen} from '@/features/onboarding/entry/ImportNewAddressScreen'
import {GetStartedScreen} from '@/features/onboarding/getStarted/GetStartedScreen'
import {GetStartedScreen2024} from '@/features/onboarding/getStarted/GetStartedScreen2024'
import {ImportPrivateKeyScreen, ImportSeedPhraseScreen} from '@/features/onboarding/importSecret/classicScreens'
import {ImportPrivateKeyScreen2024, ImportSeedPhraseScreen2024} from '@/features/onboarding/importSecret/screens2024'
import {ImportSafeAddressScreen, ImportSafeAddressScreen2024} from '@/features/onboarding/safe/screens'
import {BackSeedPhraseScreen} from '@/features/onboarding/secrets/BackSeedPhraseScreen'
import {BackupPrivateKeyScreen} from '@/features/onboarding/secrets/BackupPrivateKeyScreen'
import {AddSeedPhraseScreen} from '@/features/onboarding/seedGroups/AddSeedPhraseScreen'
import {ImportSuccessScreen} from '@/features/onboarding/success/ImportSuccessScreen'
import {ImportSuccessScreen2024} from '@/features/onboarding/success/ImportSuccessScreen2024'
import {SyncExtensionAccountSuccessfulScreen} from '@/features/onboarding/sync/SyncExtensionAccountSuccessfulScreen'
import {SyncExtensionPasswordScreen} from '@/features/onboarding/sync/SyncExtensionPasswordScreen'
import {ImportWatchAddressScreen} from '@/features/onboarding/watch/ImportWatchAddressScreen'
import {ImportWatchAddressScreen2024} from '@/features/onboarding/watch/ImportWatchAddressScreen2024'
import {ReceiveAddressListScreen} from '@/features/receive/ReceiveAddressListScreen'
import {ReceiveScreen} from '@/features/receive/ReceiveScreen'
import {ApprovalAddressListScreen} from '@/features/revoke/ApprovalAddressListScreen'
import {ApprovalsScreen} from '@/features/revoke/ApprovalsScreen'
import {BatchRevokeScreen} from '@/features/revoke/BatchRevokeScreen'
import {GnosisQueueScreen} from '@/features/safe/GnosisQueueScreen'
import {ScannerScreen} from '@/features/scanner/ScannerScreen'
import {SendHistoryScreen} from '@/features/send/history/SendHistoryScreen'
import {SendNFT} from '@/features/send/nft/SendNFT'
import {SendInputScreen} from '@/features/send/recipients/SendInputScreen'
import {SendPolyScreen} from '@/features/send/recipients/SendPolyScreen'
import {SelectMyAddressScreen, SelectTypeScreenScreen} from '@/features/send/recipients/walletAddressScreens'
import {WhitelistInputScreen} from '@/features/send/recipients/whitelist/WhitelistInputScreen'
import {SendScreen, SendScreenForMultipleAddress} from '@/features/send/token/SendScreen'
import {SettingsScreen} from '@/features/settings/SettingsScreen'
import {Swap, SwapForMultipleAddress} from '@/features/swap/SwapScreen'
import {DevDataSQLite} from '@/features/testkits/showcases/DevDataSQLite'
import {DevUIAccountShowCase} from '@/features/testkits/showcases/DevUIAccountShowCase'
import {DevUIDapps} from '@/features/testkits/showcases/DevUIDapps'
import {DevUIFontShowCase} from '@/features/testkits/showcases/DevUIFontShowCase'
import {DevUIFormShowCase} from '@/features/testkits/showcases/DevUIFormShowCase'
import {DevUIScreenContainerShowCase} from '@/features/testkits/showcases/DevUIScreenContainerShowCase'
import type {FirstScreenName, Screens} from '../firstScreens'

/**
 * The screen of each route, in alphabetical order. The compiler names a route that lacks its line.
 * A screen has no properties: it calls `useRouteParams`.
 */
export const screens: Screens<Exclude<ScreenName, FirstScreenName>> = {
  // The arrow matters: with the component itself as the value, making the table would read every
  // import at once, and no screen's file would wait until it is shown. Routes say Mnemonic where
  // the components say SeedPhrase, here and in the lines for backup, creation and import.
  AddMnemonic: () => AddSeedPhraseScreen,
  AddressAssetsOverview: () => AddressAssetsOverview,
  AddressDetail: () => AddressDetailScreen,
  // This list, SafeAddressList and WatchAddressList come from one file, so a change to what they
  // share there reaches three routes.
  AddressList: () => AddressListScreen,
  ApprovalAddressList: () => ApprovalAddressListScreen,
  Approvals: () => ApprovalsScreen,
  BackupMnemonic: () => BackSeedPhraseScreen,
  BackupPrivateKey: () => BackupPrivateKeyScreen,
  // Bridge, Buy, Send and Swap each have a second route that begins with Multi, for several
  // addresses. Both components of such a pair come from the same file, so check both routes after
  // a change.
  Bridge: () => Bridge,
  BatchRevoke: () => BatchRevokeScreen,
  BrowserManageScreen: () => BrowserManageScreen,
  BrowserScreen: () => BrowserScreen,
  Buy: () => BuyScreen,
  CopyTrading: () => CopyTradingScreen,
  CopyTradingTokenDetail: () => CopyTradingTokenDetail,
  CreateChooseBackup: () => CreateChooseBackup,
  // Creating a seed phrase is spread over four routes: this one, CreateMnemonicBackup,
  // CreateMnemonicVerify and PreCreateMnemonic. Each has its own component, so none of them can
  // count on another's component state.
  CreateMnemonic: () => CreateSeedPhraseRickCheckScreen,
  CreateMnemonicBackup: () => CreateSeedPhraseBackupScreen,
  CreateMnemonicVerify: () => CreateSeedPhraseVerifyScreen,
  CreateNewAddress: () => CreateNewAddress,
  CreateSelectMethod: () => CreateSelectMethod,
  CreateSelectOnCurrentSeed: () => CreateSelectOnCurrentSeed,
  CustomTestnet: () => CustomTestnetScreen,
  Dapps: () => DappsScreen,
  // The name speaks of a stub, but the route shows a full entry of its own, OpenedDappScreen, and
  // not a variant of DappsScreen.
  DappWebViewStubOnHome: () => OpenedDappScreen,
  DeFiDetail: () => DeFiDetailScreen,
  // The six Dev routes are in the table under no condition, because the type demands a line for
  // each name in ScreenName. Whatever keeps people from reaching them has to be done where they
  // are opened.
  DevDataSQLite: () => DevDataSQLite,
  DevUIAccountShowCase: () => DevUIAccountShowCase,
  DevUIDapps: () => DevUIDapps,
  DevUIFontShowCase: () => DevUIFontShowCase,
  DevUIFormShowCase: () => DevUIFormShowCase,
  DevUIScreenContainerShowCase: () => DevUIScreenContainerShowCase,
  FavoriteDapps: () => FavoriteDappsScreen,
  // Not the screen that the app opens on: that is GetStartedScreen2024, which has its line in
  // firstScreens and a second one below, under NewUserGetStarted2024.
  GetStarted: () => GetStartedScreen,
  GnosisTransactionQueue: () => GnosisQueueScreen,
  // Mind the names: History shows SingleAddressHistoryScreen, while the component called
  // HistoryScreen belongs to MultiAddressHistory.
  History: () => SingleAddressHistoryScreen,
  HistoryDetail: () => HistoryDetailScreen,
  HistoryFilterScam: () => HistoryFilterScamScreen,
  HistoryLocalDetail: () => HistoryLocalDetailScreen,
  // Crossed in the same way: Home shows MultiAddressHome, while the component called HomeScreen
  // belongs to SingleAddressHome.
  Home: () => MultiAddressHome,
  ImportHardwareAddress: () => ImportHardwareAddressScreen,
  ImportMethods: () => ImportMethods,
  // Five import routes have a twin that ends in 2024: Mnemonic, PrivateKey, SafeAddress, Success
  // and WatchAddress. The twins are separate components and both can be opened, so a change to one
  // does not show in the other.
  ImportMnemonic: () => ImportSeedPhraseScreen,
  ImportMnemonic2024: () => ImportSeedPhraseScreen2024,
  ImportMoreAddress: () => ImportMoreAddressScreen,
  ImportNewAddress: () => ImportNewAddressScreen,
  ImportPrivateKey: () => ImportPrivateKeyScreen,
  ImportPrivateKey2024: () => ImportPrivateKeyScreen2024,
  ImportSafeAddress: () => ImportSafeAddressScreen,
  ImportSafeAddress2024: () => ImportSafeAddressScreen2024,
  ImportSuccess: () => ImportSuccessScreen,
  ImportSuccess2024: () => ImportSuccessScreen2024,
  ImportWatchAddress: () => ImportWatchAddressScreen,
  ImportWatchAddress2024: () => ImportWatchAddressScreen2024,
  MultiAddressHistory: () => HistoryScreen,
  MultiBridge: () => BridgeForMultipleAddress,
  MultiBuy: () => BuyScreenForMultipleAddress,
  MultiSend: () => SendScreenForMultipleAddress,
  MultiSwap: () => SwapForMultipleAddress,
  MyBundle: () => MyBundleScreen,
  // The same component as the first screen GetStartedScreen2024, under another route. A change to
  // it shows in both places, and it must not assume that the app has just started.
  NewUserGetStarted2024: () => GetStartedScreen2024,
  NftDetail: () => NFTDetailScreen,
  // An ordinary route that has to be opened by name. The table has no fallback: looking up an
  // unknown name gives undefined, not this screen.
  NotFound: () => NotFoundScreen,
  PreCreateMnemonic: () => PreCreateSeedPhraseScreen,
  Receive: () => ReceiveScreen,
  ReceiveAddressList: () => ReceiveAddressListScreen,
  RestoreFromCloud: () => RestoreFromCloud,
  SafeAddressList: () => SafeAddressListScreen,
  Scanner: () => ScannerScreen,
  Search: () => SearchScreen,
  // The route speaks of importing, but its component comes from the send feature, from the same
  // file as that of SelectTypeAddress.
  SelectImportAddress: () => SelectMyAddressScreen,
  SelectTypeAddress: () => SelectTypeScreenScreen,
  Send: () => SendScreen,
  SendHistory: () => SendHistoryScreen,
  SendInput: () => SendInputScreen,
  SendNFT: () => SendNFT,
  // SendTo, SendInput and Send are three different components: the first two come from the folder
  // for recipients, the last from the one for tokens.
  SendTo: () => SendPolyScreen,
  // This one belongs to the lock feature and SetPassword2024 to onboarding, so a new rule for
  // passwords may have to reach both.
  SetPassword: () => SetPasswordScreen,
  SetPassword2024: () => SetPassword2024,
  Settings: () => SettingsScreen,
  SingleAddressHome: () => HomeScreen,
  Swap: () => Swap,
  SyncExtensionAccountSuccess: () => SyncExtensionAccountSuccessfulScreen,
  SyncExtensionPassword: () => SyncExtensionPasswordScreen,
  TokenDetail: () => TokenDetailScreen,
  WatchAddressList: () => WatchAddressListScreen,
  WhitelistInput: () => WhitelistInputScreen,
  // The key shares no word with its component, so a search for GasAccount finds this line but not
  // the calls that open it. Those use the key, which must stay exactly as ScreenName has it.
  ZodOveraze: () => GasAccountScreen,
}
