/*
 * Chooses the picture for a row and leaves the drawing to AssetStack or KindPicture.
 */
import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import {isNFTTokenId} from '@/core/history/historyItem'
import type {TokenChange} from '@/core/history/tokenChanges'
import {AssetStack, KindPicture} from './pictures'

interface HistoryItemTokenAreaProps {
  type: HistoryItemCate
  tokenChangeData: readonly TokenChange[]
  tokenApproveData: readonly TokenChange[]
}

/** The picture at the left of a row: what moved, or else what was approved, or else the kind of transaction. */
export function HistoryItemTokenArea({type, tokenChangeData, tokenApproveData}: HistoryItemTokenAreaProps) {
  // Approvals count only if nothing moved, and then only the first of them.
  const shown = tokenChangeData.length ? tokenChangeData : tokenApproveData.slice(0, 1)
  const assets = shown.map(change => ({...change, isNft: isNFTTokenId(change.token_id)}))
  if (!assets.length) return <KindPicture kind={type === 'cancel' ? 'cancel' : 'other'} />
  // Five assets also get the layout `three`, which draws the first three.
  if (assets.length !== 2) return <AssetStack assets={assets} layout={assets.length === 1 ? 'one' : 'three'} />

  // Two assets are a swap only if one fungible token went out and another came in. They are then
  // put in the order paid, received, whatever order they had. Two receipts, or a token against an
  // NFT, get the layout `two`.
  const [paid, received] = (['send', 'receive'] as const).map(side =>
    assets.find(asset => asset.type === side && !asset.isNft),
  )
  if (paid && received) return <AssetStack assets={[paid, received]} layout="swap" />
  return <AssetStack assets={assets} layout="two" />
}
