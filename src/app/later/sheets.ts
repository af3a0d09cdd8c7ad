/*
 * Ties the names of the global sheets to the components that draw them, once for the classic
 * design and once for the 2024 one. Names whose view does not depend on the design sit in a shared
 * table that is spread into both; the rest stand in the table of their design. Every entry is a
 * function that hands back a component, so whoever looks up a name has to call what is found
 * before there is something to render. Nothing here opens a sheet or keeps state. The imports are
 * static, so no getter starts a download of its own.
 */
import type {ModalName} from '@/core/foundation/sheets/modalNames'
import type {ModalName2024} from '@/core/foundation/sheets/modalNames2024'
import {ViewRawDetail} from '@/features/actions/ViewRawDetail'
import {AddressDetail} from '@/features/addresses/detail/AddressDetail'
import {NotMatterAddressDialog} from '@/features/addresses/notMatter/NotMatterAddressDialog'
import {AddressQuickManager} from '@/features/addresses/quickManager/AddressQuickManager'
import {NoLongerSupports} from '@/features/addresses/retired/NoLongerSupports'
import {CollectionNFTs} from '@/features/assetDetail/nft/CollectionNFTs'
import {NFTDetailPopupInner} from '@/features/assetDetail/nft/NFTDetailPopupInner'
import {AuthenticationModal} from '@/features/auth/AuthenticationModal'
import {AuthenticationModal2024} from '@/features/auth/AuthenticationModal2024'
import {SelectChainWithSummary, SelectSortedChain, SelectSortedChain2024} from '@/features/chains/SelectSortedChain'
import {SelectChain} from '@/features/chains/selector/SelectChain'
import {SelectChainWithDistribute} from '@/features/chains/selector/SelectChainWithDistribute'
import {EarningDialog} from '@/features/copyTrading/EarningDialog'
import {ConnectKeystone} from '@/features/hardware/keystone/ConnectKeystone'
import {ConnectLedger} from '@/features/hardware/ledger/ConnectLedger'
import {ConnectOneKey} from '@/features/hardware/onekey/ConnectOneKey'
import {OneKeyInputPassphrase, OneKeyInputPin, OneKeyPinOrPassphrase} from '@/features/hardware/onekey/secretSheets'
import {CancelTxPopup} from '@/features/history/detail/pending/CancelTxPopup'
import {FundYourWallet} from '@/features/home/notices/FundYourWallet'
import {ImportMoreAddress} from '@/features/importMore/list/ImportMoreAddress'
import {SettingHDKeyring} from '@/features/importMore/settings/SettingHDKeyring'
import {SettingKeystone} from '@/features/importMore/settings/SettingKeystone'
import {SettingLedger} from '@/features/importMore/settings/SettingLedger'
import {SettingOneKey} from '@/features/importMore/settings/SettingOneKey'
import {AddAddressSelectMethod} from '@/features/onboarding/AddAddressSelectMethod'
import {SeedPhraseManualBackup} from '@/features/onboarding/backup/SeedPhraseManualBackup'
import {BackupNotAvailableScreen} from '@/features/onboarding/cloud/BackupNotAvailableScreen'
import {SeedPhraseBackupToCloud} from '@/features/onboarding/cloud/backup/SeedPhraseBackupToCloud'
import {SeedPhraseBackupToCloud2024} from '@/features/onboarding/cloud/backup/SeedPhraseBackupToCloud2024'
import {RestoreFromCloud2024} from '@/features/onboarding/cloud/restore/RestoreFromCloud2024'
import {SeedPhraseRestoreFromCloud2024} from '@/features/onboarding/cloud/restore/SeedPhraseRestoreFromCloud2024'
import {BatchRevokeErrorReason} from '@/features/revoke/BatchRevokeErrorReason'
import {AddWhitelistSelectMethod} from '@/features/send/recipients/AddWhitelistSelectMethod'
import {ConfirmAddress} from '@/features/send/recipients/confirm/ConfirmAddress'
import {SelectCex} from '@/features/send/recipients/SelectCex'
import {MarkdownInWebViewInner} from '@/features/settings/markdown/markdownTester'
import {TipUpgradeModalInner} from '@/features/settings/version/TipUpgradeModalInner'
import {Approval} from '@/features/signing/Approval'
import {CancelApproval, CancelConnect} from '@/features/signing/cancelPopups'
import {SwitchAddress, SwitchChain} from '@/features/signing/switchPopups'
import {TipPrivacyPolicyInner, TipTermOfUseModalInner} from '@/ui/legal/UserAgreementLikeModalInner'
import {Descriptions} from '@/ui/sheets/global/Descriptions'
import {SimpleConfirmInner} from '@/ui/sheets/global/SimpleConfirmInner'
import type {SheetViews, ViewsOf} from '@/ui/sheets/global/sheetViews'

/**
 * `satisfies` checks the getters against SheetViews but keeps the exact keys. With a plain type
 * annotation the compiler could lose track of which names are given here, and the check of the two
 * tables below for a missing sheet rests on that. An entry added here reaches both designs at
 * once, so a view that suits only one of them belongs in that design's own table.
 */
const inBothDesigns = {
  // The component is read from its import when the getter is called, not while the table is built,
  // so modules that import each other in a circle can finish loading first.
  APPROVAL: () => Approval,
  CANCEL_APPROVAL: () => CancelApproval,
  CANCEL_CONNECT: () => CancelConnect,
  CANCEL_TX_POPUP: () => CancelTxPopup,
  CONNECT_KEYSTONE: () => ConnectKeystone,
  CONNECT_LEDGER: () => ConnectLedger,
  CONNECT_ONEKEY: () => ConnectOneKey,
  NFT_DETAIL: () => NFTDetailPopupInner,
  ONEKEY_INPUT_PASSPHRASE: () => OneKeyInputPassphrase,
  ONEKEY_INPUT_PIN: () => OneKeyInputPin,
  ONEKEY_TEMP_PIN_OR_PASSPHRASE: () => OneKeyPinOrPassphrase,
  SEED_PHRASE_BACKUP_NOT_AVAILABLE: () => BackupNotAvailableScreen,
  // Classic gets the 2024 view under this name too, so a change to that component shows in both
  // designs.
  SEED_PHRASE_RESTORE_FROM_CLOUD: () => SeedPhraseRestoreFromCloud2024,
  SELECT_CHAIN: () => SelectChain,
  SETTING_HDKEYRING: () => SettingHDKeyring,
  SETTING_KEYSTONE: () => SettingKeystone,
  SETTING_LEDGER: () => SettingLedger,
  SETTING_ONEKEY: () => SettingOneKey,
  SIMPLE_CONFIRM: () => SimpleConfirmInner,
  SWITCH_ADDRESS: () => SwitchAddress,
  SWITCH_CHAIN: () => SwitchChain,
  TIP_PRIVACY_POLICY: () => TipPrivacyPolicyInner,
  TIP_TERM_OF_USE: () => TipTermOfUseModalInner,
  TIP_UPGRADE: () => TipUpgradeModalInner,
  VIEW_RAW_DETAILS: () => ViewRawDetail,
  __TEST_MARKDOWN_IN_WEBVIEW: () => MarkdownInWebViewInner,
} satisfies SheetViews

/** The view of each global sheet, in alphabetical order. The compiler names a sheet that lacks its line. */
export const MODAL_VIEWS: {classic: ViewsOf<ModalName>; '2024': ViewsOf<ModalName2024>} = {
  classic: {
    ...inBothDesigns,
    // These three names are in the 2024 table as well, each with another component. Moved to the
    // shared table, they would give one design the view of the other.
    AUTHENTICATION: () => AuthenticationModal,
    SEED_PHRASE_BACKUP_TO_CLOUD: () => SeedPhraseBackupToCloud,
    SELECT_SORTED_CHAIN: () => SelectSortedChain,
  },
  '2024': {
    ...inBothDesigns,
    // The shared entries are spread first, so a line below with the same name would replace the
    // shared view for this design alone. At present no name is in both.
    ADD_ADDRESS_SELECT_METHOD: () => AddAddressSelectMethod,
    ADDRESS_DETAIL: () => AddressDetail,
    ADDRESS_QUICK_MANAGER: () => AddressQuickManager,
    ADD_WHITELIST_SELECT_METHOD: () => AddWhitelistSelectMethod,
    // Callers use the same name in either design: the table they look in decides between
    // AuthenticationModal and AuthenticationModal2024.
    AUTHENTICATION: () => AuthenticationModal2024,
    BATCH_REVOKE_ERROR_REASON: () => BatchRevokeErrorReason,
    COLLECTION_NFTS: () => CollectionNFTs,
    CONFIRM_ADDRESS: () => ConfirmAddress,
    COPY_TRADING_EARNINGS: () => EarningDialog,
    DESCRIPTION: () => Descriptions,
    FOUND_YOUR_WALLET_GUIDE: () => FundYourWallet,
    IMPORT_MORE_ADDRESS: () => ImportMoreAddress,
    NO_LONGER_SUPPORTS: () => NoLongerSupports,
    NOT_MATTER_ADDRESS_DIALOG: () => NotMatterAddressDialog,
    RESTORE_FROM_CLOUD: () => RestoreFromCloud2024,
    SEED_PHRASE_BACKUP_TO_CLOUD: () => SeedPhraseBackupToCloud2024,
    SEED_PHRASE_MANUAL_BACKUP: () => SeedPhraseManualBackup,
    // A second name for the view that SEED_PHRASE_RESTORE_FROM_CLOUD brings in through the spread.
    // This table answers to both names, classic only to the one without the suffix.
    SEED_PHRASE_RESTORE_FROM_CLOUD2024: () => SeedPhraseRestoreFromCloud2024,
    SELECT_CEX: () => SelectCex,
    SELECT_CHAIN_WITH_DISTRIBUTE: () => SelectChainWithDistribute,
    SELECT_CHAIN_WITH_SUMMARY: () => SelectChainWithSummary,
    SELECT_SORTED_CHAIN: () => SelectSortedChain2024,
  },
}
