/*
 * Draws one row for either a single NFT or a whole collection: picture with the chain's logo,
 * name, and a count. The two shapes of `item` are told apart with `isNftGroup`, and `nftsOf` gives
 * the NFTs of either, so the fold tag follows one rule for both.
 */
import {View} from 'react-native'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {isNftGroup, type NftGroup, nftsOf} from '@/core/portfolio/nfts/collectionNftList'
import type {TaggedNft} from '@/core/portfolio/nfts/tagNfts'
import {Picture} from '@/platform/picture'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {Media} from './Media'
import {IconDefaultNFT} from './nftIcons'
import {AssetCard, type AssetRowProps} from './rows/AssetCard'
import {AssetName} from './rows/AssetName'
import {rowStyle} from './rows/cardStyle'
import {RowText} from './rows/RowText'

interface NftRowProps extends AssetRowProps {
  item: TaggedNft | NftGroup<TaggedNft>
  chainLogoSize?: number
  onPress?: () => void
}

/** An NFT, or a collection with the number of its NFTs that are held. */
export function NftRow(props: NftRowProps) {
  // What is left in `card` goes to `AssetCard`, including `onPress`; the names taken out here are
  // used by the row itself.
  const {item, logoSize = 40, chainLogoSize = 16, filterText, hideFoldTag, style, ...card} = props
  const {styles} = useTheme2024({getStyle})
  const chainLogo = useFindChain({serverId: item.chain})?.logo
  // Also the `key` of `Media`, which remembers a failure. When a row is reused for another
  // picture, the new key starts it afresh instead of keeping the old placeholder.
  const picture = pictureOf(item)
  // A collection carries the fold tag only if every one of its NFTs was folded by hand; a single
  // unfolded one removes it.
  return (
    <AssetCard {...card} style={[styles.row, style]}>
      <View>
        <Media
          key={picture}
          type="image_url"
          src={picture}
          thumbnail={picture}
          failedPlaceholder={<IconDefaultNFT />}
          style={[styles.picture, {width: logoSize, height: logoSize}]}
        />
        {chainLogo ? (
          <Picture
            source={{uri: chainLogo}}
            style={[styles.chain, {width: chainLogoSize, height: chainLogoSize, borderRadius: chainLogoSize / 2}]}
          />
        ) : null}
      </View>
      <View style={styles.name}>
        <AssetName
          name={item.name ?? ''}
          filterText={filterText}
          hasFoldTag={!hideFoldTag && nftsOf(item).every(nft => nft._isManualFold)}
          style={styles.text}
        />
      </View>
      <RowText style={styles.text}>{isNftGroup(item) ? item.nft_list.length : item.amount}</RowText>
    </AssetCard>
  )
}

/** Drawings in SVG are not loaded. */
function pictureOf(item: NftRowProps['item']): string | undefined {
  // The ending is tested on the original, but the thumbnail is what gets drawn. An NFT whose
  // `content` ends in ".svg" shows the placeholder even if it has a thumbnail, while one without
  // `content` still shows its thumbnail. A collection has one logo, which plays both parts.
  const [original, small] = isNftGroup(item) ? [item.logo_url, item.logo_url] : [item.content, item.thumbnail_url]
  return original?.endsWith('.svg') ? undefined : small
}

/**
 * The negative offsets let the chain's logo stick out 2 beyond the corner of the picture.
 */
const getStyle = createGetStyles2024(theme => ({
  row: rowStyle(theme),
  picture: {borderRadius: 10},
  chain: {position: 'absolute', right: -2, bottom: -2},
  name: {flex: 1},
  text: {...roundedFont(16, '700', 20), color: theme.colors2024['neutral-title-1']},
}))
