/*
 * Draws the assets of a transaction in one of three layouts, picked by the summary's type: two
 * boxes for a swap, rows for a list, and one large card otherwise. The layouts get their amounts
 * as finished texts, their pictures through `recordOf` and their press handlers through
 * `openerOf`. Where there is no handler, the arrow is left out too, so an arrow means that a press
 * leads somewhere. Fading dims the texts but leaves the pictures as they are.
 */
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import type {Asset, AssetLine, Summary} from '@/core/history/detail/Detail'
import type {ChangedToken} from '@/core/history/tokenChanges'
import {NFTMedia} from '@/features/tokens/Media'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {ArrowCircleCC} from '@/ui/icons/circleIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {fitFontSize} from '@/ui/layout/fitFontSize'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {HistoryItemIcon} from '../../HistoryItemIcon'
import {HistoryItemTokenPrice} from '../../HistoryItemTokenPrice'
import {Badge} from '../../rows/pictures'
import {getDetailStyles} from '../detailStyles'
import {type AssetOwner, openerOf} from './openAsset'
import {getSummaryStyles, LIST_PICTURE_SIZE} from './summaryStyles'

const Chevron = glyphIcon('chevronRight')
/**
 * Lies on the round mark between the two boxes of a swap and points from what was paid to what was
 * received.
 */
const SwapArrow = glyphIcon('arrowRight', {size: 22})
const WalletMark = glyphIcon('wallet')

/** What the margins, the picture and the arrow of a large card take of the screen's width. */
const BESIDE_LARGE_TEXT = 184
/** The same for one of two boxes, of half the screen's width. */
const BESIDE_BOX_TEXT = 64

/**
 * What each layout passes down unchanged. `owner` ends up in the parameters of the screen that a
 * press opens.
 */
interface Look {
  isFaded: boolean
  owner: AssetOwner
}

/**
 * Narrows the summary to the variants of the given type, so `Props<'list'>` has `lines` and
 * `title` while `Props<'swap'>` has `paid` and `received`.
 */
type Props<Type extends Summary['type']> = Look & {summary: Extract<Summary, {type: Type}>}

/** The assets of a transaction. Each leads to its own screen. */
export function AssetSummary({summary, ...look}: Look & {summary: Summary}) {
  if (summary.type === 'swap') return <SwapCard summary={summary} {...look} />
  if (summary.type === 'list') return <AssetList summary={summary} {...look} />
  // Only `single` and `purchase` are left here. Another type added to Summary would fail to
  // compile at this line until it gets a branch of its own.
  return <LargeCard summary={summary} {...look} />
}

/**
 * A single asset is shown with the icon of its category, a purchase with the asset's logo and a
 * wallet badge on its corner.
 */
function LargeCard({summary, isFaded, owner}: Props<'single' | 'purchase'>) {
  const {styles: detail} = useTheme2024({getStyle: getDetailStyles})
  const {styles, colors2024} = useTheme2024({getStyle: getSummaryStyles})
  const {asset, text, isGain, note, worth} = summary.line
  // The symbol may take the second line, but the amount stays with its sign.
  const amount = text.replace(/ \S+$/, '')
  // Only the amount is fitted: "+1,234.5 USDC" is measured as "+1,234.5". In a window of 390
  // points it has 390 - 184 = 206 points, and the size stays between 14 and 22. The text turns
  // font scaling off, as the system's setting would otherwise undo the fit.
  const fontSize = fitFontSize(amount, useWindowDimensions().width - BESIDE_LARGE_TEXT, {largest: 22, smallest: 14})
  const open = openerOf(asset, owner)
  return (
    <TouchableView onPress={open} style={[detail.card, styles.large]}>
      {summary.type === 'single' ? (
        <HistoryItemIcon type={summary.category} token={recordOf(asset)} isNft={asset.type !== 'token'} isInDetail />
      ) : (
        <View>
          <AssetAvatar logo={recordOf(asset)?.logo_url} size={57} />
          <Badge Icon={WalletMark} size={24} style={styles.walletMark} />
        </View>
      )}
      <View style={[styles.texts, isFaded && styles.faded]}>
        <Text allowFontScaling={false} numberOfLines={2} style={[styles.largeText, {fontSize}, isGain && styles.gain]}>
          {text}
        </Text>
        {worth && <HistoryItemTokenPrice {...worth} style={styles.note} />}
        {note ? <Text style={[styles.note, styles.plain]}>{note}</Text> : null}
      </View>
      {open && (
        <ArrowCircleCC
          width={32}
          height={32}
          color={colors2024['neutral-body']}
          backgroundColor={colors2024['neutral-bg-4']}
        />
      )}
    </TouchableView>
  )
}

function SwapCard({summary, ...look}: Props<'swap'>) {
  const {styles, colors2024} = useTheme2024({getStyle: getSummaryStyles})
  // Each box has half the window: at 390 points that leaves 195 - 64 = 131 for the text.
  const room = useWindowDimensions().width / 2 - BESIDE_BOX_TEXT
  const sizes = [summary.paid, summary.received].map(({text}) => fitFontSize(text, room, {largest: 16, smallest: 12}))
  // Both boxes take the smaller size, so the two amounts look alike. If one fits at 16 and the
  // other only at 13, both are drawn at 13.
  const fontSize = Math.min(...sizes)
  return (
    <View style={styles.swap}>
      <SwapBox line={summary.paid} fontSize={fontSize} {...look} />
      <SwapBox line={summary.received} fontSize={fontSize} {...look} />
      <View style={styles.swapMark}>
        <SwapArrow color={colors2024['neutral-foot']} />
      </View>
    </View>
  )
}

/**
 * Unlike the large card, the box puts the chain's badge on the picture and the chevron beside the
 * text, so the chevron fades along with it.
 */
function SwapBox({line: {asset, text, isGain}, fontSize, isFaded, owner}: Look & {line: AssetLine; fontSize: number}) {
  const {styles: detail} = useTheme2024({getStyle: getDetailStyles})
  const {styles, colors2024} = useTheme2024({getStyle: getSummaryStyles})
  const token = recordOf(asset)
  const open = openerOf(asset, owner)
  // The chevron follows the amount into green for a gain, but is grey otherwise, when the amount
  // has the title's colour.
  const color = colors2024[isGain ? 'green-default' : 'neutral-foot']
  return (
    <TouchableView onPress={open} style={[detail.card, styles.box]}>
      <AssetAvatar logo={token?.logo_url} size={42} chain={token?.chain} chainSize={16} />
      <View style={[detail.line, isFaded && styles.faded]}>
        <Text allowFontScaling={false} style={[styles.text, styles.centred, {fontSize}, isGain && styles.gain]}>
          {text}
        </Text>
        {open && <Chevron width={16} height={16} color={color} style={detail.icon} />}
      </View>
    </TouchableView>
  )
}

/**
 * `title` is the last part of a translation key and may be missing, in which case the rows start
 * at the top of the card.
 */
function AssetList({summary: {title, lines}, ...look}: Props<'list'>) {
  const {t} = useTranslation()
  const {styles: detail} = useTheme2024({getStyle: getDetailStyles})
  const {styles} = useTheme2024({getStyle: getSummaryStyles})
  return (
    <View style={[detail.card, styles.list]}>
      {title && <Text style={[detail.label, styles.listTitle]}>{t(`page.transactions.detail.${title}`)}</Text>}
      {lines.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: one asset may move twice, and the order never changes
        <AssetListRow key={index} line={line} {...look} />
      ))}
    </View>
  )
}

/**
 * No size is fitted here, because `listTexts` wraps and a long note moves below its amount.
 */
function AssetListRow({line: {asset, text, isGain, note}, isFaded, owner}: Look & {line: AssetLine}) {
  const {styles, colors2024} = useTheme2024({getStyle: getSummaryStyles})
  // May be undefined. The avatar then gets no logo, and NFTMedia gets an empty object in place of
  // the record.
  const record = recordOf(asset)
  const open = openerOf(asset, owner)
  return (
    <TouchableView onPress={open} style={styles.listRow}>
      {asset.type === 'token' ? (
        <AssetAvatar logo={record?.logo_url} size={LIST_PICTURE_SIZE} />
      ) : (
        <NFTMedia nft={record ?? {}} playIconSize={18} style={styles.thumbnail} />
      )}
      <View style={[styles.listTexts, isFaded && styles.faded]}>
        <Text style={[styles.text, isGain && styles.gain]}>{text}</Text>
        {note ? <Text style={styles.note}>{note}</Text> : null}
      </View>
      {open && <Chevron width={20} height={20} color={colors2024['neutral-foot']} />}
    </TouchableView>
  )
}

/** What the pictures are drawn from. A collection's logo stands in for the picture of an NFT. */
function recordOf(asset: Asset): ChangedToken | undefined {
  // The logo is put under `content`, the field that NFT pictures are drawn from, so callers need
  // no case for collections.
  if (asset.type === 'collection') return {content: asset.collection.logo_url}
  return asset.type === 'token' ? asset.token : asset.nft
}
