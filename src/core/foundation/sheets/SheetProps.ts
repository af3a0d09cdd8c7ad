import type {BigNumber} from 'bignumber.js'
import type {ReactNode} from 'react'
import type {Account} from '@/core/accounts/Account'
import type {CloudBackupEntry} from '@/core/backup/backupFile'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import type {ImportMoreParams} from '@/core/importMore/AddressSource'
import type {AuthenticationPrompt} from '@/core/lock/AuthenticationPrompt'
import type {NftGroup} from '@/core/portfolio/nfts/collectionNftList'
import type {TaggedNft} from '@/core/portfolio/nfts/tagNfts'
import type {ChainAssets} from '@/core/portfolio/single/chainsInfo'
import type {ApprovalWindowProps} from '@/core/provider/approval/ApprovalTask'
import type {FailedCode} from '@/core/signing/send/FailedCode'
import type {NearbyDevice} from '@/platform/bluetooth'
import type {AddrDescription, Cex} from '../api/records/addresses'
import type {ListedNFT} from '../api/records/nfts'
import type {ChainSelectorProps} from './ChainSelectorProps'

interface ConnectDeviceProps {
  /** Runs when the import has opened its next screen. */
  onDone?: () => void
  /** With it nothing is imported: the sheet only lets the person pick a device. */
  onSelectDevice?: (device: NearbyDevice) => Promise<void>
  /** This device is picked without a tap. */
  deviceId?: string
}

interface RestoreProps {
  files: readonly CloudBackupEntry[]
  onDone: () => void
}

/** What callers give to the view of each sheet, in either design, in alphabetical order. One without a line takes nothing. */
export interface SheetProps {
  ADD_ADDRESS_SELECT_METHOD: {onDone: () => void}
  ADDRESS_QUICK_MANAGER: {
    type: 'address' | 'watch-address' | 'safe-address'
    onCancel: () => void
    onAddAddress?: () => void
  }
  ADD_WHITELIST_SELECT_METHOD: {onDone: () => void}
  ADDRESS_DETAIL: {account: Account; onCancel: () => void; onDelete?: () => void}
  APPROVAL: ApprovalWindowProps
  AUTHENTICATION: AuthenticationPrompt
  BATCH_REVOKE_ERROR_REASON: {
    failedCode?: FailedCode
    gasCostUsd?: BigNumber
    onCancel: () => void
    onStillRevoke: () => void
  }
  CANCEL_TX_POPUP: {tx?: TxHistoryRecord; onCancelTx: (way: 'QUICK_CANCEL' | 'ON_CHAIN_CANCEL') => void}
  COLLECTION_NFTS: {data: NftGroup<TaggedNft>; titleText: string; onPressItem: (nft: TaggedNft) => void}
  CONFIRM_ADDRESS: {
    account: Account
    title?: string
    /** The exchange whose deposit address the person says it is. */
    cex?: Cex
    /** The caller changes the whitelist itself. */
    disbaleWhiteSwitch?: boolean
    onCancel: () => void
    /** The description is absent when it could not be fetched. */
    onConfirm: (account: Account, addrDesc?: AddrDescription) => void
  }
  CONNECT_KEYSTONE: Pick<ConnectDeviceProps, 'onDone'>
  CONNECT_LEDGER: ConnectDeviceProps
  CONNECT_ONEKEY: ConnectDeviceProps
  COPY_TRADING_EARNINGS: {onClose: () => void}
  DESCRIPTION: {
    title?: string
    sections: readonly {title?: string; description?: string}[]
    /** A button at the bottom of the sheet. */
    nextButtonProps?: {title: string; onPress: () => void}
    titleStyle?: object
    sectionStyle?: object
    /** Below the sections. */
    content?: ReactNode
    /** Above the title. */
    logoDom?: ReactNode
  }
  FOUND_YOUR_WALLET_GUIDE: {onClose: () => void}
  IMPORT_MORE_ADDRESS: {params: ImportMoreParams; onCancel: () => void}
  NFT_DETAIL: {token: ListedNFT; collectionName: string; onPressSend?: () => void}
  NO_LONGER_SUPPORTS: {onDone: () => void}
  NOT_MATTER_ADDRESS_DIALOG: {onDone: () => void}
  ONEKEY_INPUT_PASSPHRASE: {onConfirm: (passphrase: string, switchOnDevice: boolean) => void}
  ONEKEY_INPUT_PIN: {onConfirm: (pin: string, switchOnDevice: boolean) => void}
  RESTORE_FROM_CLOUD: {onDone: () => void}
  SEED_PHRASE_BACKUP_NOT_AVAILABLE: {onConfirm: () => void}
  SEED_PHRASE_BACKUP_TO_CLOUD: {
    /** Removes the sheet. The classic one asks to leave the screen too when it has no cloud or no phrase. */
    onDone: (shouldGoBack?: boolean) => void
    /** The wallet gets its password first. */
    delaySetPassword?: boolean
  }
  SEED_PHRASE_MANUAL_BACKUP: {
    /** Removes the sheet. */
    onDone: () => void
    /** The wallet gets its password first. */
    delaySetPassword?: boolean
  }
  SEED_PHRASE_RESTORE_FROM_CLOUD: RestoreProps
  SEED_PHRASE_RESTORE_FROM_CLOUD2024: RestoreProps
  SELECT_CEX: {onSelect: (exchange: Cex) => void}
  SELECT_CHAIN: Pick<ChainSelectorProps, 'value' | 'onChange'>
  SELECT_CHAIN_WITH_DISTRIBUTE: {
    value?: ChainAssets
    onChange: (entry: ChainAssets) => void
    chainList?: readonly ChainAssets[]
    titleText?: string
  }
  SELECT_CHAIN_WITH_SUMMARY: ChainSelectorProps
  SELECT_SORTED_CHAIN: Omit<ChainSelectorProps, 'needAllAddresses'>
  SETTING_HDKEYRING: {onDone: () => void}
  SETTING_KEYSTONE: {onDone: () => void; onDeviceForgotten?: () => void}
  SETTING_LEDGER: {onDone: () => void}
  SETTING_ONEKEY: {onDone: () => void}
  SIMPLE_CONFIRM: {title: string}
  VIEW_RAW_DETAILS: {
    /** A transaction, typed data or a text, as it is signed. */
    raw: unknown
    abi?: string
  }
}
