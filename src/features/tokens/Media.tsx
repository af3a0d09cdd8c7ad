import type {ReactNode} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import {checkImageLink, getValidLink} from '@/core/portfolio/nfts/mediaLinks'
import {Picture, type PictureProps, type PictureStyle} from '@/platform/picture'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {PlayableVideo, StillVideo} from './media/videos'
import {IconDefaultNFT, IconPlay} from './nftIcons'

export const MEDIA_TYPE = {
  IMAGE: 'image',
  IMAGE_URL: 'image_url',
  VIDEO_URL: 'video_url',
  AUDIO_URL: 'audio_url',
} as const

interface MediaProps {
  /** A `MEDIA_TYPE`. Sound, and a kind that is not known, leave the box empty. */
  type?: string | null
  src?: string | null
  /** Shown in place of `src`, if it is a picture. */
  thumbnail?: string | null
  poster?: string | null
  failedPlaceholder?: ReactNode
  handleSuccess?: () => void
  handleError?: () => void
  style?: StyleProp<ViewStyle>
  mediaStyle?: PictureStyle
  playable?: boolean
  /** Of the mark on a video that is not playable. */
  playIconSize?: number
  onPress?: () => void
  /** Names a pressable box for screen readers. */
  'aria-label'?: string
  resizeMode?: PictureProps['fit']
}

/** The picture or video of an NFT. After a failure it keeps its placeholder: a row that is used again needs a `key`. */
export function Media({src, failedPlaceholder, handleSuccess, handleError, style, onPress, ...content}: MediaProps) {
  const {styles} = useThemeStyles(getStyles)
  const failed = useSwitch()
  const uri = getValidLink(src)
  if (failed.on || !uri) return <View style={[styles.box, style]}>{failedPlaceholder}</View>

  const onError = () => {
    failed.turnOn()
    handleError?.()
  }
  return (
    <TouchableView aria-label={onPress && content['aria-label']} onPress={onPress} style={[styles.box, style]}>
      <MediaContent {...content} uri={uri} onLoad={() => handleSuccess?.()} onError={onError} />
    </TouchableView>
  )
}

/** `Media` as an NFT's record describes it, with the default picture. Drawings in SVG are not loaded. */
export function NFTMedia({nft, ...media}: MediaProps & {nft: Partial<Pick<NFTItem, 'content' | 'content_type'>>}) {
  const link = nft.content?.endsWith('.svg') ? '' : nft.content
  return (
    <Media
      key={link}
      type={nft.content_type}
      src={link}
      thumbnail={link}
      failedPlaceholder={<IconDefaultNFT />}
      {...media}
    />
  )
}

type MediaContentProps = MediaProps & {uri: string; onLoad: () => void; onError: () => void}

function MediaContent({type = 'image_url', uri, playIconSize = 16, onLoad, onError, ...media}: MediaContentProps) {
  const {styles} = useThemeStyles(getStyles)
  const thumbnail = checkImageLink(media.thumbnail)
  const shared = {style: [styles.media, media.mediaStyle], onLoad, onError}
  const video = {...shared, uri, poster: checkImageLink(media.poster)}

  if (type === MEDIA_TYPE.IMAGE || type === MEDIA_TYPE.IMAGE_URL) {
    return <Picture {...shared} source={{uri: thumbnail ?? uri}} fit={media.resizeMode} />
  }
  if (type !== MEDIA_TYPE.VIDEO_URL) return null
  if (media.playable) return <PlayableVideo {...video} />
  return (
    <>
      {thumbnail ? <Picture {...shared} source={{uri: thumbnail}} /> : <StillVideo {...video} />}
      <IconPlay width={playIconSize} height={playIconSize} style={styles.playMark} />
    </>
  )
}

const getStyles = createGetStyles(colors => ({
  box: {width: 100, height: 100, overflow: 'hidden', backgroundColor: colors['neutral-bg-2']},
  media: {width: '100%', height: '100%'},
  playMark: {position: 'absolute', right: 0, bottom: 0},
}))
