/*
 * Shows an NFT in a bottom sheet: its picture with a badge for the number of copies, its name, and
 * a short list of labelled facts. The caller owns the visibility and must set `visible` to false
 * when `onDismiss` is called. The facts are built first as pairs of label and value, then drawn by
 * one loop, which puts a dash where a value is missing.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import {getChain} from '@/core/foundation/chains/findChain'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {splitNumberByStep} from '@/core/foundation/format/numbers'
import {copiesText} from '@/core/portfolio/nfts/nftFacts'
import {Text} from '@/ui/components/Text'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {NFTMedia} from './Media'

interface ModalPreviewNFTItemProps {
  /**
   * Needed even while the sheet is hidden, because the facts are read from it on every render.
   */
  nft: NFTItem
  visible: boolean
  onDismiss: () => void
}

/** A sheet with the large picture of an NFT and a few facts about it. */
export function ModalPreviewNFTItem({nft, visible, onDismiss}: ModalPreviewNFTItemProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // Each label is both the React key and the last part of a translation key, so renaming one means
  // renaming its translation. `as const` keeps the labels as literal types. A price that is
  // missing or 0 becomes undefined and ends as a dash; 1234.5 is first fixed to "1234.50", then
  // split into groups and given the dollar sign.
  const facts = [
    ['Collection', nft.collection?.name],
    ['Chain', getChain(nft.chain)?.name],
    ['PurschaseDate', nft.pay_token?.date_at],
    ['LastPrice', nft.usd_price ? `$${splitNumberByStep(nft.usd_price.toFixed(2))}` : undefined],
  ] as const

  return (
    <ControlledSheet visible={visible} onClose={onDismiss} contentStyle={styles.content}>
      <View>
        <NFTMedia nft={nft} playIconSize={36} style={styles.media} />
        {nft.amount > 1 && <Text style={styles.copies}>{copiesText(nft.amount)}</Text>}
      </View>
      <View style={styles.titleLine}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {isolateDirection(nft.name || '-')}
        </Text>
      </View>
      {facts.map(([label, value]) => (
        <View key={label} style={styles.fact}>
          <Text style={styles.label}>{t(`component.ModalPreviewNFTItem.FieldLabel.${label}`)}</Text>
          <Text numberOfLines={1} style={styles.value}>
            {isolateDirection(value || '-')}
          </Text>
        </View>
      ))}
    </ControlledSheet>
  )
}

/**
 * `media` overrides the 100 by 100 box that `Media` has by default. `copies` is positioned
 * absolutely, so it lies over the picture's top right corner and takes no room in the layout.
 */
const getStyles = createGetStyles(colors => ({
  content: {paddingHorizontal: 20, paddingTop: 12},
  media: {width: '100%', height: 306, borderRadius: 8},
  copies: {
    ...roundedFont(13, '500', 18),
    position: 'absolute',
    top: 4,
    right: 4,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 4,
    overflow: 'hidden',
    color: '#fff',
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
  },
  titleLine: {paddingVertical: 16, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors['neutral-line']},
  title: {...roundedFont(18, '500', 22), color: colors['neutral-title-1']},
  fact: {flexDirection: 'row', justifyContent: 'space-between', gap: 24, marginTop: 16},
  label: {...roundedFont(14, '500', 18), color: colors['neutral-title-1']},
  value: {...roundedFont(14, '400', 18), flexShrink: 1, color: colors['neutral-body']},
}))
