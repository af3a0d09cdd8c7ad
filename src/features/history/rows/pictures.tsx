/** What the picture of a transaction is put together from. */

import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {ChangedToken} from '@/core/history/tokenChanges'
import {NFTMedia} from '@/features/tokens/Media'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

/**
 * The side of the square that every layout is placed in, and the full size of a lone asset.
 */
export const PICTURE_SIZE = 46

interface PicturedAsset {
  token?: ChangedToken
  isNft?: boolean
}

/**
 * In points from the top left corner of the box. The size includes the ring.
 */
type Place = readonly [size: number, left: number, top: number]

/**
 * Listed from back to front. In `three` the middles line up at a height of 23: 12 + 11 for the
 * small one, 10 + 13 for the others. Within a layout each `left` must differ, because it is also
 * the React key.
 */
const PLACES = {
  one: [[PICTURE_SIZE, 0, 0]],
  swap: [
    [30, 2, 2],
    [32, 12, 12],
  ],
  two: [
    [30, 2, 7],
    [34, 14, 5],
  ],
  three: [
    [22, 2, 12],
    [26, 12, 10],
    [26, 22, 10],
  ],
} as const satisfies Record<string, readonly Place[]>

/**
 * The width of the edge in the card's colour that sets a picture off from the one beneath it.
 */
const RING = 2
const SwapIcon = glyphIcon('arrowLeftRight')
const KIND_ICONS = {cancel: glyphIcon('ban'), contract: glyphIcon('fileText'), other: glyphIcon('waypoints')}

/**
 * An NFT is drawn from its `content` as an image, in a slightly rounded square, anything else as
 * an avatar from its logo.
 */
export function AssetPicture({token, isNft, size}: PicturedAsset & {size: number}) {
  if (!isNft) return <AssetAvatar logo={token?.logo_url} recyclingKey={token?.logo_url} size={size} />
  const box = {width: size, height: size, borderRadius: radiusOf(size, true)}
  return <NFTMedia nft={{content: token?.content}} type="image_url" style={box} />
}

/** Up to three assets, each later one over the one before. A swap shows what was paid, then what came for it. */
export function AssetStack({assets, layout}: {assets: readonly PicturedAsset[]; layout: keyof typeof PLACES}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.box}>
      {PLACES[layout].map(([size, left, top], index) => {
        // Undefined if there are fewer assets than places, which leaves an avatar without a logo.
        // Assets beyond the last place are not drawn.
        const asset = assets[index]
        // The first picture covers nothing and needs no ring. The second of `two` has a size of
        // 34, so its picture gets 34 - 2 * 2 = 30.
        const ring = index ? RING : 0
        const place = {left, top, padding: ring, borderRadius: radiusOf(size, asset?.isNft)}
        return (
          <View key={left} style={[styles.placed, place]}>
            <AssetPicture {...asset} size={size - 2 * ring} />
          </View>
        )
      })}
      {layout === 'swap' && <Badge Icon={SwapIcon} size={17} style={styles.swapMark} />}
    </View>
  )
}

/** For a transaction without any asset to show. */
export function KindPicture({kind, style}: {kind: keyof typeof KIND_ICONS; style?: StyleProp<ViewStyle>}) {
  // `style` comes last, so a caller can change the size or place of the disc.
  const {styles, colors2024} = useTheme2024({getStyle})
  const Icon = KIND_ICONS[kind]
  return (
    <View style={[styles.box, styles.disc, style]}>
      <Icon width={22} height={22} color={colors2024['neutral-foot']} />
    </View>
  )
}

/** A small sign on the corner of a picture. */
export function Badge({Icon, size, style}: {Icon: IconComponent; size: number; style: StyleProp<ViewStyle>}) {
  // `disc` follows `placed` and so sets the background, while `style` moves the badge to its
  // corner. The icon takes 55 percent of the size, 9.35 points in a badge of 17.
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={[styles.placed, styles.disc, styles.badge, {width: size, height: size}, style]}>
      <Icon width={size * 0.55} height={size * 0.55} color={colors2024['neutral-body']} />
    </View>
  )
}

/**
 * Half the size makes a token round, a fifth only softens the corners of an NFT: at 30 points that
 * is 15 against 6.
 */
function radiusOf(size: number, isNft = false): number {
  return size / (isNft ? 5 : 2)
}

/**
 * The radius of `disc` is more than half of any size it is used at here, so it is a circle for
 * badges and for the whole picture alike.
 */
const getStyle = createGetStyles2024(theme => ({
  box: {width: PICTURE_SIZE, height: PICTURE_SIZE},
  placed: {position: 'absolute', backgroundColor: cardColor(theme)},
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: PICTURE_SIZE,
    backgroundColor: theme.colors2024['neutral-bg-4'],
  },
  badge: {borderWidth: 1.5, borderColor: cardColor(theme)},
  swapMark: {top: -2, right: -2},
}))
