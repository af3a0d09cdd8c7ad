/*
 * Supplies two parts of an NFT screen's header, a title with a small picture and a menu. Both
 * start from the same ListedNFT and leave the layout to AssetTitle and RightMore.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import {useUserTokenSettings} from '@/core/portfolio/display/useUserTokenSettings'
import {tagNfts} from '@/core/portfolio/nfts/tagNfts'
import {MEDIA_TYPE, NFTMedia} from '@/features/tokens/Media'
import {useAssetMenus} from '@/features/tokens/useAssetMenus'
import {ChainIconFastImage} from '@/ui/tokens/ChainIconImage'
import {AssetTitle} from '../parts/AssetTitle'
import {RightMore} from '../parts/RightMore'

export function NftTitle({nft}: {nft: ListedNFT}) {
  const {t} = useTranslation()
  // Declared as an image whatever the NFT's own type, so a video is represented by its thumbnail
  // too. Missing content counts as not ending in `.svg`.
  const thumbnail = {
    content: nft.content?.endsWith('.svg') ? '' : nft.thumbnail_url,
    content_type: MEDIA_TYPE.IMAGE_URL,
  }
  const avatar = (
    <>
      <NFTMedia nft={thumbnail} style={styles.picture} />
      <View style={styles.corner}>
        <ChainIconFastImage chainServerId={nft.chain} size={16} style={styles.round} />
      </View>
    </>
  )
  return <AssetTitle picture={avatar} name={nft.name || t('global.unknownNFT')} maxLength={20} />
}

export function NftMenu({nft}: {nft: ListedNFT}) {
  // The menu is made for lists, so the NFT goes in as a list of one, after tagNfts has combined it
  // with the person's settings.
  const {userTokenSettings} = useUserTokenSettings()
  return <RightMore actions={useAssetMenus().ofNfts(tagNfts([nft], userTokenSettings))} />
}

const styles = StyleSheet.create({
  picture: {width: 40, height: 40, borderRadius: 8},
  corner: {position: 'absolute', right: -2, bottom: -2},
  round: {borderRadius: 8},
})
