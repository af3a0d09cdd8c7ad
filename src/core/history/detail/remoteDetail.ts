/*
 * Turns one item of the remote history into what a detail screen shows: a summary, a list of
 * labelled rows and at most one action. The item's category is worked out once and then decides
 * the summary, the rows and the action, so that the three agree. The row helpers return undefined
 * where they have nothing to tell, and the main function gathers what is left. An approval with
 * its data leads to a grant to revoke; other items may lead to a follow-up that repeats them.
 */
import type {Account} from '@/core/accounts/Account'
import {filterMyAccounts} from '@/core/accounts/accountUtils'
import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {present} from '@/core/foundation/lists'
import type {Grant} from '@/core/revoke/grants'
import type {Translate} from '@/i18n'
import {getApproveTokeName, getHistoryItemType, isNFTTokenId} from '../historyItem'
import type {HistoryDisplayItem} from '../list/HistoryDisplayItem'
import type {TransactionGroup} from '../sent/TransactionGroup'
import {findHistoryToken} from '../tokenChanges'
import type {Asset, Detail, DetailLabel, Fact, FollowUp} from './Detail'
import {owningAccount} from './owningAccount'
import {dateRow, gasFeeRow, isFromForm, strangersText} from './parts'
import {boughtToken, isPendingPurchase, remoteSummary} from './remoteSummary'

/** Whole tokens. From here on the row of an approval reads "Unlimited". */
const UNLIMITED_IN_ROW = 1e9

interface RemoteContext {
  /**
   * Searched twice: for the owner of the item, and, narrowed by `filterMyAccounts`, for the sender
   * of the transaction.
   */
  accounts: readonly Account[]
  /** What this wallet sent from the item's sender, and saw mined. */
  sentGroups: readonly TransactionGroup[]
  t: Translate
}

/** The detail of a transaction of the remote history, or of a purchase. */
export function remoteDetail(item: HistoryDisplayItem, context: RemoteContext): Detail {
  const {accounts, t} = context
  const category = getHistoryItemType(item)
  // May be undefined. The fee row then has no native symbol to show, and a swap or a send cannot
  // be repeated.
  const chain = findChain({serverId: item.chain})
  const account = owningAccount(accounts, item)
  // A failed order counts as failed whatever its transaction says: order 'failed' with `tx.status`
  // 1 gives 0. An item without a transaction gives 1, so a purchase still under way does not look
  // failed.
  const status = item.buyDetails?.status === 'failed' ? 0 : (item.tx?.status ?? 1)
  const summary = remoteSummary(item, category, t)
  // Only a single card has one asset to speak of. For lists, swaps and purchases this stays
  // undefined, so they get no NFT rows.
  const asset = summary?.type === 'single' ? summary.line.asset : undefined
  const isApproval = category === 'approve' || category === 'revoke'
  const {eth_gas_fee: fee, usd_gas_fee: usdFee} = item.tx ?? {}

  // Entries that do not apply are false, undefined or another empty value here, and `present`
  // reduces the list to facts. The order here is the order of the rows.
  const rows = present<Fact>([
    dateRow(item.time_at * 1000, t),
    {label: 'Status', type: 'status', status, isPending: isPendingPurchase(item)},
    ...(asset?.type === 'nft' ? nftRows(asset.nft, t) : []),
    isApproval && projectRow(item, category === 'approve' ? 'ApproveTo' : 'RevokeFrom', item.token_approve?.spender),
    category === 'approve' && approvedRow(item, t),
    senderRow(item),
    recipientRow(item, category),
    {label: 'Chain', type: 'chain'},
    fee && gasFeeRow(fee, chain?.nativeTokenSymbol, usdFee),
    !isApproval && projectRow(item, 'InteractedContract'),
    item.id && {label: 'Hash', type: 'hash', hash: item.id},
  ])
  // A list is never faded. Without any summary, a status other than 1 still fades.
  const detail = {chain, account, summary, isFaded: status !== 1 && summary?.type !== 'list', rows}
  // An approval that lacks its data goes on to `followUpOf`, which gives undefined for this
  // category.
  if (isApproval && item.token_approve) {
    // The grant may be undefined when the asset is not known well enough; `revoke` is set all the
    // same.
    return {...detail, revoke: {grant: grantOf(asset, item.token_approve.spender), account}}
  }
  return {...detail, followUp: followUpOf(item, {category, chain, account}, context)}
}

function nftRows(nft: NFTItem | undefined, t: Translate): Fact[] {
  // `||` rather than `??`, because a name may be an empty text: `nftOf` fills a missing
  // `contract_name` with one. Without a record both rows remain and say that the NFT is unknown.
  const text = (name?: string) => strangersText(name || t('global.unknownNFT'))
  return [
    {label: 'Name', type: 'text', text: text(nft?.name)},
    {label: 'Collection', type: 'text', text: text(nft?.contract_name || nft?.collection?.name)},
  ]
}

/** An approval is sent to the token's contract: there the party is the spender, not the transaction's recipient. */
function projectRow(item: HistoryDisplayItem, label: DetailLabel, spender?: string): Fact | undefined {
  const project = item.projectDict[item.project_id ?? '']
  // Empty texts are skipped too: the spender first, then the recipient of the transaction, then
  // the other party.
  const address = spender || item.tx?.to_addr || item.other_addr || ''
  return project && {label, type: 'contract', address, name: project.name, logo: project.logo_url}
}

function approvedRow(item: HistoryDisplayItem, t: Translate): Fact {
  const value = item.token_approve?.value ?? 0
  // 1.5 reads "1.5000", and 1e9 already reads "Unlimited". The large card has a much higher limit,
  // so the two can differ for one approval.
  const amount = value < UNLIMITED_IN_ROW ? value.toFixed(4) : t('page.transactions.detail.Unlimited')
  return {label: 'ApproveToken', type: 'text', text: `${amount} ${strangersText(getApproveTokeName(item))}`}
}

function senderRow({isLocalBuy, buyDetails, tx}: HistoryDisplayItem): Fact | undefined {
  // The name of the provider stands in for the sending address, even when the transaction is
  // known.
  if (isLocalBuy) return {label: 'PurchaseFrom', type: 'text', text: buyDetails?.service_provider.name ?? ''}
  return tx?.from_addr ? {label: 'From', type: 'address', address: tx.from_addr} : undefined
}

function recipientRow({address, sends, tx}: HistoryDisplayItem, category: HistoryItemCate): Fact | undefined {
  // A category that is not listed, such as a swap, gets no recipient row. A send takes the party
  // of its first transfer, because the recipient of a token transaction is the token's contract.
  const recipients: Partial<Record<HistoryItemCate, [DetailLabel, string | undefined]>> = {
    receive: ['RecipientAddress', address],
    buy: ['RecipientAddress', address],
    gas_received: ['RecipientAddress', tx?.to_addr],
    gas_withdraw: ['RecipientAddress', tx?.to_addr],
    send: ['To', sends[0]?.to_addr],
    gas_deposit: ['To', tx?.to_addr],
  }
  const [label, recipient] = recipients[category] ?? []
  return label && recipient ? {label, type: 'address', address: recipient} : undefined
}

function grantOf(asset: Asset | undefined, spender: string): Grant | undefined {
  if (asset?.type === 'token' && asset.token) return {type: 'token', token: asset.token, spender}
  // `nftOf` leaves `contract_id` empty when neither the record nor its collection gives one, and
  // then there is no grant.
  if (asset?.type === 'nft' && asset.nft?.contract_id)
    return {type: 'nft', nft: asset.nft, spender, mayBeCollection: true}
  return undefined
}

/** Only what one's own address did through a form of this app can be done again. */
function followUpOf(
  {id, tx, sends: [sent], receives: [received], buyDetails, tokenDict}: HistoryDisplayItem,
  {category, chain, account}: {category: HistoryItemCate; chain?: Chain; account?: Account},
  {accounts, sentGroups}: RemoteContext,
): FollowUp | undefined {
  // A purchase is sent by its provider, so the receiver counts.
  if (category === 'buy' && account && id && buyDetails?.receive_tx_id) {
    // The token may be undefined if the order's record could not be read; the purchase is offered
    // again even so.
    return {type: 'BuyAgain', account, params: {receiveToken: boughtToken(buyDetails)}}
  }
  // The sender of the transaction counts here, not the owner of the item: someone else may have
  // moved the owner's tokens.
  const sender = owningAccount(filterMyAccounts(accounts), {address: tx?.from_addr})
  if (!sender || !chain || !sent) return undefined

  // The hash must be that of the group's `maxGasTx`, on the same chain. Without such a group
  // `$ctx` is undefined.
  const {$ctx} = sentGroups.find(group => group.chainId === chain.id && group.maxGasTx.hash === id) ?? {}
  const {enum: chainEnum, serverId} = chain
  const {token_id: tokenId, to_addr: toAddress} = sent
  if (category === 'swap' && isFromForm('swap', $ctx)) {
    // The pair is what was paid, then what was received. The second is undefined if nothing
    // arrived.
    return {type: 'SwapAgain', account: sender, params: {chainEnum, swapTokenId: [tokenId, received?.token_id]}}
  }
  // NFTs are left out, and a token must have a record in the dictionary. This matters to sends
  // only, since swaps have returned above.
  const isKnownToken = !isNFTTokenId(tokenId) && findHistoryToken(tokenDict, tokenId, serverId)
  if (category !== 'send' || !isFromForm('send', $ctx) || !isKnownToken) return undefined
  return {type: 'SendAgain', account: sender, params: {chainEnum, tokenId, toAddress}}
}
