/*
 * Describes an NFT or a whole collection in a popup, using only the data passed in. No row names a
 * look-up, so `PopupFrame` shows them all and marks none as unknown. Gaps are filled here instead:
 * `nameOf` and `floorPriceText` turn a missing name or price into a dash.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import type {NFTCollection, NFTItem} from '@/core/foundation/api/records/nfts'
import type {Chain} from '@/core/foundation/chains/Chain'
import {formatAmount} from '@/core/foundation/format/amounts'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {Text} from '@/ui/components/Text'
import {Address, AddressWithCopy} from '../addressValues'
import {NFTWithName} from '../NFTWithName'
import {useCommonStyle} from '../useCommonStyle'
import {PopupFrame} from './PopupFrame'

export interface NFTPopupData {
  nft: NFTItem
  chain?: Chain
}

export interface CollectionPopupData {
  collection: Pick<NFTCollection, 'id' | 'name' | 'floor_price'>
  chain?: Chain
}

/**
 * `|| null` turns a floor price of 0 into a dash here. `CollectionPopup` passes its price on
 * unchanged, so there a 0 is shown as an amount in ETH.
 */
export function NFTPopup({data: {nft}}: {data: NFTPopupData}) {
  const {t} = useTranslation()
  const {detailPrimaryText} = useCommonStyle()
  return (
    <PopupFrame
      label="NFT"
      subject={<NFTWithName nft={nft} textStyle={detailPrimaryText} />}
      rows={[
        {title: t('page.signTx.collectionTitle'), value: nameOf(nft.collection)},
        {title: t('page.signTx.floorPrice'), value: floorPriceText(nft.collection?.floor_price || null)},
        {title: t('page.signTx.contractAddress'), value: <AddressWithCopy address={nft.contract_id} />},
      ]}
    />
  )
}

export function CollectionPopup({data: {collection}}: {data: CollectionPopupData}) {
  const {t} = useTranslation()
  const {detailPrimaryText} = useCommonStyle()
  return (
    <PopupFrame
      label={t('page.signTx.nftCollection')}
      subject={
        <Text numberOfLines={1} style={[detailPrimaryText, styles.name]}>
          {nameOf(collection)}
        </Text>
      }
      rows={[
        {title: t('page.signTx.floorPrice'), value: floorPriceText(collection.floor_price)},
        {
          title: t('page.signTx.contractAddress'),
          value: <Address address={collection.id} hasDetails={false} style={styles.pill} />,
        },
      ]}
    />
  )
}

/**
 * A missing collection, a null one and an empty name all give a dash, the last because `||` is
 * used and not `??`.
 */
function nameOf(collection?: {name: string} | null): string {
  return isolateDirection(collection?.name || '-')
}

/** The remote API gives it in ETH on every chain. */
function floorPriceText(price?: number | null): string {
  return typeof price === 'number' ? `${formatAmount(price)} ETH` : '-'
}

/**
 * The negative margins let the address take up 8 points less of its row's height, 4 above and 4
 * below.
 */
const styles = StyleSheet.create({name: {flexShrink: 1}, pill: {marginVertical: -4}})
