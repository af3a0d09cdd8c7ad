/*
 * Turns an NFT into a heading and rows of label and value. The rows come from nftFacts, which gets
 * the collection's name and the translator and returns pairs; this code translates the labels,
 * isolates the direction of the values and lays both out. One flag, isCompact, switches between a
 * dense and a roomier form.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {nftFacts} from '@/core/portfolio/nfts/nftFacts'
import {IconNumberNFT} from '@/features/tokens/nftIcons'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface NftDescriptionProps {
  nft: ListedNFT
  collectionName: string
  /** Keeps each value on one line, and leaves out the number of copies. */
  isCompact?: boolean
}

/** The name and the facts under an NFT's picture. */
export function NftDescription({nft, collectionName, isCompact}: NftDescriptionProps) {
  // Goes to nftFacts as well as translating here. The label of a pair ends the translation key
  // under `component.NFTDetailModal.FieldLabel` and is also the row's React key, so a new label
  // needs a translation of that name and may occur just once in the list.
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={styles.block}>
      <Text role="heading" numberOfLines={1} style={styles.name}>
        {isolateDirection(nft.name || '-')}
      </Text>
      {nft.amount > 1 && !isCompact && (
        <View style={styles.copies}>
          <IconNumberNFT width={15} height={15} color={colors2024['neutral-body']} />
          <Text style={styles.label}>{t('component.NFTDetailModal.copies', {amount: nft.amount})}</Text>
        </View>
      )}
      <View style={styles.facts}>
        {nftFacts(nft, collectionName, t).map(([label, value]) => (
          <View key={label} style={styles.fact}>
            <Text style={styles.label}>{t(`component.NFTDetailModal.FieldLabel.${label}`)}</Text>
            <Text numberOfLines={isCompact ? 1 : 2} style={styles.value}>
              {isolateDirection(value)}
            </Text>
          </View>
        ))}
      </View>
    </View>
  )
}

/**
 * In a fact the label keeps its natural width and the value takes the rest of the row, so a long
 * value wraps or is cut without pushing the label out.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  block: {gap: 8},
  name: {...roundedFont(20, '700', 26), color: colors2024['neutral-title-1']},
  copies: {flexDirection: 'row', alignItems: 'center', gap: 6},
  facts: {
    gap: 16,
    marginTop: 8,
    paddingTop: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors2024['neutral-line'],
  },
  fact: {flexDirection: 'row', gap: 24},
  label: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  value: {...roundedFont(14, '700', 18), flex: 1, textAlign: 'right', color: colors2024['neutral-title-1']},
}))
