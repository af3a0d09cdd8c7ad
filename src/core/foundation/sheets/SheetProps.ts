import type {ReactNode} from 'react'
import type {Account} from '@/core/accounts/Account'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import type {ImportMoreParams} from '@/core/importMore/AddressSource'
import type {HeldSecret} from '@/core/keyring/secretHolder'
import type {AuthenticationPrompt} from '@/core/lock/AuthenticationPrompt'
import type {NftGroup} from '@/core/portfolio/nfts/collectionNftList'
import type {TaggedNft} from '@/core/portfolio/nfts/tagNfts'
import type {ChainAssets} from '@/core/portfolio/single/chainsInfo'
import type {ApprovalWindowProps} from '@/core/services/approval/ApprovalTask'
import type {AddrDescription, Cex} from '../api/records/addresses'
import type {ChainSelectorProps} from './ChainSelectorProps'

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
  CANCEL_TX_POPUP: {tx?: TxHistoryRecord; onCancelTx: (way: 'QUICK_CANCEL' | 'ON_CHAIN_CANCEL') => void}
  COLLECTION_NFTS: {data: NftGroup<TaggedNft>; titleText: string; onPressItem: (nft: TaggedNft) => void}
  CONFIRM_ADDRESS: {
    account: Account
    onCancel: () => void
    /** The description is absent when it could not be fetched. */
    onConfirm: (account: Account, addrDesc?: AddrDescription) => void
  }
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
  NO_LONGER_SUPPORTS: {onDone: () => void}
  NOT_MATTER_ADDRESS_DIALOG: {onDone: () => void}
  SEED_PHRASE_MANUAL_BACKUP: {
    /** Removes the sheet. */
    onDone: () => void
    /** The wallet gets its password first. */
    delaySetPassword?: boolean
  }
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
  SETTING_HDKEYRING: HeldSecret & {onDone: () => void}
  SIMPLE_CONFIRM: {title: string}
  VIEW_RAW_DETAILS: {
    /** A transaction, typed data or a text, as it is signed. */
    raw: unknown
    abi?: string
  }
}
