/*
 * Turns an action into a translated title, by one of two routes. getActionTypeText starts from a
 * parsed record and looks its kind up in TITLES; getActionTypeTextByType has only the server's
 * type name and goes through TITLES_BY_TYPE, which borrows nearly all its text keys from TITLES so
 * that both routes read alike. Whatever neither table knows gets the unknown title. textActionOf
 * stands apart: it narrows a record to what may count for a signed text.
 */
import type {ActionType} from '@/core/foundation/api/records/actions'
import type {TextKey, Translate} from '@/i18n'
import type {ActionKind, ParsedActionData} from './ParsedActionData'

const UNKNOWN = 'page.signTx.unknownAction'

/** A described action brings its own title. */
type TitledKind = Exclude<ActionKind, 'common'>

/**
 * The Record type makes the compiler demand a title for every kind except 'common', so adding a
 * kind to ActionKinds fails to compile until it has one here.
 */
const TITLES: Record<TitledKind, TextKey> = {
  send: 'page.signTx.send.title',
  sendNFT: 'page.signTx.sendNFT.title',
  transferOwner: 'page.signTx.transferOwner.title',

  approveToken: 'page.signTx.tokenApprove.title',
  approveNFT: 'page.signTx.nftApprove.title',
  approveNFTCollection: 'page.signTx.nftCollectionApprove.title',
  permit: 'page.signTypedData.permit.title',
  permit2: 'page.signTypedData.permit2.title',
  batchPermit2: 'page.signTypedData.permit2.title',

  revokeToken: 'page.signTx.revokeTokenApprove.title',
  revokeNFT: 'page.signTx.revokeNFTApprove.title',
  revokeNFTCollection: 'page.signTx.revokeNFTCollectionApprove.title',
  revokePermit: 'page.signTx.revokePermit.title',
  revokePermit2: 'page.signTx.revokePermit2.title',
  permit2BatchRevokeToken: 'page.signTx.batchRevokePermit2.title',

  swap: 'page.signTx.swap.title',
  crossToken: 'page.signTx.crossChain.title',
  crossSwapToken: 'page.signTx.swapAndCross.title',
  wrapToken: 'page.signTx.wrapToken',
  unWrapToken: 'page.signTx.unwrap',
  multiSwap: 'page.signTx.swap.title',
  swapLimitPay: 'page.signTx.swapLimitPay.title',

  swapTokenOrder: 'page.signTypedData.swapTokenOrder.title',
  assetOrder: 'page.signTx.assetOrder.title',
  buyNFT: 'page.signTypedData.sellNFT.title',
  sellNFT: 'page.signTypedData.sellNFT.title',
  batchSellNFT: 'page.signTypedData.sellNFT.title',

  cancelTx: 'page.signTx.cancelTx.title',
  deployContract: 'page.signTx.deployContract.title',
  createKey: 'page.signTypedData.createKey.title',
  verifyAddress: 'page.signTypedData.verifyAddress.title',

  pushMultiSig: 'page.signTx.submitMultisig.title',
  signMultiSig: 'page.signTypedData.signMultiSig.title',
  coboSafeCreate: 'page.signTx.coboSafeCreate.title',
  coboSafeModificationDelegatedAddress: 'page.signTx.coboSafeModificationDelegatedAddress.title',
  coboSafeModificationRole: 'page.signTx.coboSafeModificationRole.title',
  coboSafeModificationTokenApproval: 'page.signTx.coboSafeModificationTokenApproval.title',

  contractCall: UNKNOWN,
}

/** The title of what a transaction or typed data does. */
export function getActionTypeText(action: ParsedActionData | null | undefined, t: Translate): string {
  // Has to come before the lookup, since TITLES has no entry for 'common'. The title is returned
  // as it is, without translation.
  if (action?.common) return action.common.title
  // The record also carries header fields such as sender and actionType, so the first key that
  // TITLES owns is taken: {sender, swap} skips sender and finds swap. Only the key is checked, not
  // its value. A null action has no keys and ends at the unknown title.
  const kind = Object.keys(action ?? {}).find((key): key is TitledKind => Object.hasOwn(TITLES, key))
  return t(kind ? TITLES[kind] : UNKNOWN)
}

/** A text moves no assets, so of all that the server may see in it only these kinds count. */
export function textActionOf({createKey, verifyAddress, common}: ParsedActionData): ParsedActionData | null {
  // Builds a new record with a single kind, which drops the header fields and all other kinds. For
  // instance {send, common} becomes {common}, and {send} alone becomes null. When several are
  // present, createKey wins over verifyAddress, and that over common.
  if (createKey) return {createKey}
  if (verifyAddress) return {verifyAddress}
  return common ? {common} : null
}

/**
 * `satisfies` rejects a misspelled server type at compile time, while Partial lets types go
 * without a title. The Map is keyed by plain string, so any type can be looked up, and names
 * inherited by objects, such as 'constructor', find nothing. Only contract_call has a text key of
 * its own here; the contractCall kind uses the unknown title.
 */
const TITLES_BY_TYPE = new Map<string, TextKey>(
  Object.entries({
    swap_token: TITLES.swap,
    cross_token: TITLES.crossToken,
    cross_swap_token: TITLES.crossSwapToken,
    send_token: TITLES.send,
    approve_token: TITLES.approveToken,
    revoke_token: TITLES.revokeToken,
    permit2_revoke_token: TITLES.revokePermit2,
    wrap_token: TITLES.wrapToken,
    unwrap_token: TITLES.unWrapToken,
    send_nft: TITLES.sendNFT,
    approve_nft: TITLES.approveNFT,
    revoke_nft: TITLES.revokeNFT,
    approve_collection: TITLES.approveNFTCollection,
    revoke_collection: TITLES.revokeNFTCollection,
    deploy_contract: TITLES.deployContract,
    cancel_tx: TITLES.cancelTx,
    push_multisig: TITLES.pushMultiSig,
    contract_call: 'page.signTx.contractCall.title',
    swap_order: TITLES.assetOrder,
    permit2_batch_revoke_token: TITLES.permit2BatchRevokeToken,
    transfer_ownership: TITLES.transferOwner,
    multi_swap_token: TITLES.multiSwap,
    swap_token_limit_pay: TITLES.swapLimitPay,
  } satisfies Partial<Record<ActionType | 'contract_call', TextKey>>),
)

/** The title of a transaction of which only the server's type is known. */
export function getActionTypeTextByType(type: string, t: Translate): string {
  // 'swap_order', for example, gives the title of assetOrder, and a type absent from the map gives
  // the unknown title.
  return t(TITLES_BY_TYPE.get(type) ?? UNKNOWN)
}
