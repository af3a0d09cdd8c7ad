import {ViewRawDetail} from '@/features/actions/ViewRawDetail'
import {AddressDetail} from '@/features/addresses/detail/AddressDetail'
import {NotMatterAddressDialog} from '@/features/addresses/notMatter/NotMatterAddressDialog'
import {AddressQuickManager} from '@/features/addresses/quickManager/AddressQuickManager'
import {NoLongerSupports} from '@/features/addresses/retired/NoLongerSupports'
import {AuthenticationModal} from '@/features/auth/AuthenticationModal'
import {AuthenticationModal2024} from '@/features/auth/AuthenticationModal2024'
import {SelectChain} from '@/features/chains/selector/SelectChain'
import {SelectChainWithDistribute} from '@/features/chains/selector/SelectChainWithDistribute'
import {
  SelectChainWithSummary,
  SelectSortedChain,
  SelectSortedChain2024,
} from '@/features/chains/selector/SelectSortedChain'
import {CancelTxPopup} from '@/features/history/detail/pending/CancelTxPopup'
import {FundYourWallet} from '@/features/home/notices/FundYourWallet'
import {ImportMoreAddress} from '@/features/importMore/list/ImportMoreAddress'
import {SettingHDKeyring} from '@/features/importMore/settings/SettingHDKeyring'
import {AddAddressSelectMethod} from '@/features/onboarding/AddAddressSelectMethod'
import {SeedPhraseManualBackup} from '@/features/onboarding/backup/SeedPhraseManualBackup'
import {AddWhitelistSelectMethod} from '@/features/send/recipients/AddWhitelistSelectMethod'
import {SelectCex} from '@/features/send/recipients/SelectCex'
import {Approval} from '@/features/signing/Approval'
import {CancelApproval, CancelConnect} from '@/features/signing/cancelPopups'
import {SwitchAddress, SwitchChain} from '@/features/signing/switchPopups'
import {TipPrivacyPolicyInner, TipTermOfUseModalInner} from '@/ui/legal/UserAgreementLikeModalInner'
import {Descriptions} from '@/ui/sheets/Descriptions'
import {SimpleConfirmInner} from '@/ui/sheets/SimpleConfirmInner'
import type {SheetDesign, SheetViews} from '@/ui/sheets/sheetViews'

const inBothDesigns: SheetViews = {
  APPROVAL: () => Approval,
  CANCEL_APPROVAL: () => CancelApproval,
  CANCEL_CONNECT: () => CancelConnect,
  CANCEL_TX_POPUP: () => CancelTxPopup,
  SELECT_CHAIN: () => SelectChain,
  SETTING_HDKEYRING: () => SettingHDKeyring,
  SIMPLE_CONFIRM: () => SimpleConfirmInner,
  SWITCH_ADDRESS: () => SwitchAddress,
  SWITCH_CHAIN: () => SwitchChain,
  TIP_PRIVACY_POLICY: () => TipPrivacyPolicyInner,
  TIP_TERM_OF_USE: () => TipTermOfUseModalInner,
  VIEW_RAW_DETAILS: () => ViewRawDetail,
}

/** The view of each global sheet, in alphabetical order. A sheet without a line does not open. */
export const MODAL_VIEWS: Record<SheetDesign, SheetViews> = {
  classic: {
    ...inBothDesigns,
    AUTHENTICATION: () => AuthenticationModal,
    SELECT_SORTED_CHAIN: () => SelectSortedChain,
  },
  '2024': {
    ...inBothDesigns,
    ADD_ADDRESS_SELECT_METHOD: () => AddAddressSelectMethod,
    ADDRESS_DETAIL: () => AddressDetail,
    ADDRESS_QUICK_MANAGER: () => AddressQuickManager,
    ADD_WHITELIST_SELECT_METHOD: () => AddWhitelistSelectMethod,
    AUTHENTICATION: () => AuthenticationModal2024,
    DESCRIPTION: () => Descriptions,
    FOUND_YOUR_WALLET_GUIDE: () => FundYourWallet,
    IMPORT_MORE_ADDRESS: () => ImportMoreAddress,
    NO_LONGER_SUPPORTS: () => NoLongerSupports,
    NOT_MATTER_ADDRESS_DIALOG: () => NotMatterAddressDialog,
    SEED_PHRASE_MANUAL_BACKUP: () => SeedPhraseManualBackup,
    SELECT_CEX: () => SelectCex,
    SELECT_CHAIN_WITH_DISTRIBUTE: () => SelectChainWithDistribute,
    SELECT_CHAIN_WITH_SUMMARY: () => SelectChainWithSummary,
    SELECT_SORTED_CHAIN: () => SelectSortedChain2024,
  },
}
