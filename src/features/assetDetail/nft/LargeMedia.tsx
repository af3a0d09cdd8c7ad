import type {StyleProp, ViewStyle} from 'react-native'
import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import {Media} from '@/features/tokens/Media'
import {IconDefaultNFT} from '@/features/tokens/nftIcons'

const BOX = {width: '100%', borderRadius: 16} as const

/** An NFT's picture over the whole width, or its video, which plays on a tap. */
export function LargeMedia({nft: {content, content_type}, style}: {nft: ListedNFT; style: StyleProp<ViewStyle>}) {
  return (
    <Media
      key={content}
      type={content_type}
      src={content}
      poster={content}
      playable
      failedPlaceholder={<IconDefaultNFT />}
      style={[BOX, style]}
    />
  )
}
