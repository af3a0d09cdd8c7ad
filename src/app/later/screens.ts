import {AddressDetailScreen} from '@/features/addresses/classic/AddressDetailScreen'
import {
  AddressListScreen,
  SafeAddressListScreen,
  WatchAddressListScreen,
} from '@/features/addresses/lists/addressListScreens'
import {CustomTestnetScreen} from '@/features/chains/networks/CustomTestnetScreen'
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
import {CreateChooseBackup} from '@/features/onboarding/create/CreateChooseBackup'
import {CreateNewAddress} from '@/features/onboarding/create/CreateNewAddress'
import {CreateSelectMethod} from '@/features/onboarding/create/CreateSelectMethod'
import {CreateSelectOnCurrentSeed} from '@/features/onboarding/create/CreateSelectOnCurrentSeed'
import {SetPassword2024} from '@/features/onboarding/create/SetPassword2024'
import {ImportMethods} from '@/features/onboarding/entry/ImportMethods'
import {ImportNewAddressScreen} from '@/features/onboarding/entry/ImportNewAddressScreen'
import {GetStartedScreen} from '@/features/onboarding/getStarted/GetStartedScreen'
import {GetStartedScreen2024} from '@/features/onboarding/getStarted/GetStartedScreen2024'
import {ImportPrivateKeyScreen, ImportSeedPhraseScreen} from '@/features/onboarding/importSecret/classicScreens'
import {ImportPrivateKeyScreen2024, ImportSeedPhraseScreen2024} from '@/features/onboarding/importSecret/screens2024'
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
import {ScannerScreen} from '@/features/scanner/ScannerScreen'
import type {Screens} from '../firstScreens'

/**
 * The screen of each route, in alphabetical order. Its place, its header and its protection are there already, and a
 * route without a line shows the not-found screen. A screen has no properties: it calls `useRouteParams`.
 */
export const screens: Screens = {
  AddMnemonic: () => AddSeedPhraseScreen,
  AddressAssetsOverview: () => AddressAssetsOverview,
  AddressDetail: () => AddressDetailScreen,
  AddressList: () => AddressListScreen,
  BackupMnemonic: () => BackSeedPhraseScreen,
  BackupPrivateKey: () => BackupPrivateKeyScreen,
  CreateChooseBackup: () => CreateChooseBackup,
  CreateMnemonic: () => CreateSeedPhraseRickCheckScreen,
  CreateMnemonicBackup: () => CreateSeedPhraseBackupScreen,
  CreateMnemonicVerify: () => CreateSeedPhraseVerifyScreen,
  CreateNewAddress: () => CreateNewAddress,
  CreateSelectMethod: () => CreateSelectMethod,
  CreateSelectOnCurrentSeed: () => CreateSelectOnCurrentSeed,
  CustomTestnet: () => CustomTestnetScreen,
  GetStarted: () => GetStartedScreen,
  History: () => SingleAddressHistoryScreen,
  HistoryDetail: () => HistoryDetailScreen,
  HistoryFilterScam: () => HistoryFilterScamScreen,
  HistoryLocalDetail: () => HistoryLocalDetailScreen,
  Home: () => MultiAddressHome,
  ImportMethods: () => ImportMethods,
  ImportMnemonic: () => ImportSeedPhraseScreen,
  ImportMnemonic2024: () => ImportSeedPhraseScreen2024,
  ImportMoreAddress: () => ImportMoreAddressScreen,
  ImportNewAddress: () => ImportNewAddressScreen,
  ImportPrivateKey: () => ImportPrivateKeyScreen,
  ImportPrivateKey2024: () => ImportPrivateKeyScreen2024,
  ImportSuccess: () => ImportSuccessScreen,
  ImportSuccess2024: () => ImportSuccessScreen2024,
  ImportWatchAddress: () => ImportWatchAddressScreen,
  ImportWatchAddress2024: () => ImportWatchAddressScreen2024,
  MultiAddressHistory: () => HistoryScreen,
  MyBundle: () => MyBundleScreen,
  NewUserGetStarted2024: () => GetStartedScreen2024,
  NotFound: () => NotFoundScreen,
  PreCreateMnemonic: () => PreCreateSeedPhraseScreen,
  Receive: () => ReceiveScreen,
  ReceiveAddressList: () => ReceiveAddressListScreen,
  SafeAddressList: () => SafeAddressListScreen,
  Scanner: () => ScannerScreen,
  SetPassword: () => SetPasswordScreen,
  SetPassword2024: () => SetPassword2024,
  SingleAddressHome: () => HomeScreen,
  SyncExtensionAccountSuccess: () => SyncExtensionAccountSuccessfulScreen,
  SyncExtensionPassword: () => SyncExtensionPasswordScreen,
  WatchAddressList: () => WatchAddressListScreen,
}
