/*
 * Shows a card with the NFT's name, picture, collection, chain and contract, and below them the
 * field for the amount. It holds no state: the count and its change handler pass straight through
 * to `NFTAmountInput`. The small `Fact` component gives the three facts the same layout of a label
 * followed by its value.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Chain} from '@/core/foundation/chains/Chain'
import {AddressViewer} from '@/features/accounts/AddressViewer'
import {NFTMedia} from '@/features/tokens/Media'
import {AddressItemShadowView} from '@/ui/accounts/AddressItemShadowView'
import {CopyAddressIcon} from '@/ui/accounts/CopyAddressIcon'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {FormSection} from '../form/FormSection'
import {NFTAmountInput, type NFTAmountInputProps} from './NFTAmountInput'

/**
 * Extending the input's props lets the section hand them on whole, so a new prop of the input
 * needs no change in this component, only in its callers.
 */
interface NFTSectionProps extends NFTAmountInputProps {
  collectionName: string | undefined
  chainItem: Chain
}

/** The NFT that is sent, and how many of it. */
export function NFTSection({collectionName, chainItem, ...count}: NFTSectionProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // `nftItem` is read from `count` and not destructured above, because the spread into
  // `NFTAmountInput` needs it as well.
  const {nftItem} = count
  // Shared by the collection and the chain name, so that both stay on one line and are cut off in
  // the same way.
  const line = {numberOfLines: 1, style: styles.value}
  // `||` turns an empty name into a dash as well as a missing one, so neither the title nor the
  // collection leaves a gap. The contract is shown by a viewer without its arrow, and the copy
  // icon beside it takes the same `contract_id`.
  return (
    <FormSection title={t('page.sendNFT.NFT')}>
      <AddressItemShadowView style={styles.card}>
        <Text numberOfLines={2} style={styles.name}>
          {nftItem.name || '-'}
        </Text>
        <View style={styles.summary}>
          <NFTMedia nft={nftItem} poster={nftItem.content} playable resizeMode="cover" style={styles.media} />
          <View style={styles.facts}>
            <Fact label={t('page.sendNFT.Collection')}>
              <Text {...line}>{collectionName || '-'}</Text>
            </Fact>
            <Fact label={t('page.sendNFT.Chain')}>
              <ChainIconImage chainEnum={chainItem.enum} size={16} />
              <Text {...line}>{chainItem.name}</Text>
            </Fact>
            <Fact label={t('page.sendNFT.Contract')}>
              <AddressViewer
                address={nftItem.contract_id}
                showArrow={false}
                style={styles.shrinking}
                addressStyle={styles.value}
              />
              <CopyAddressIcon address={nftItem.contract_id} />
            </Fact>
          </View>
        </View>
        <View style={styles.amount}>
          <Text style={styles.name}>{t('page.sendNFT.SendAmount')}</Text>
          <NFTAmountInput {...count} />
        </View>
      </AddressItemShadowView>
    </FormSection>
  )
}

/**
 * The children sit directly in the row, next to the label, so they must be able to shrink
 * themselves. The label is 70 wide and does not shrink; with the gap of 4, values start at 74 in
 * each row.
 */
function Fact({label, children}: {label: string; children: ReactNode}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.fact}>
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      {children}
    </View>
  )
}

/**
 * The facts ask for 210 beside a picture of 80 and a gap of 12, so they share a line only if the
 * card has 302 inside its padding. With 280 they wrap below, and `flexGrow` then stretches them
 * over the full width.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {gap: 12, padding: 16, paddingBottom: 10},
  name: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  summary: {flexDirection: 'row', flexWrap: 'wrap', gap: 12},
  media: {width: 80, height: 80, borderRadius: 6},
  // On a narrow phone the facts go under the picture.
  facts: {flexGrow: 1, flexShrink: 1, flexBasis: 210, minHeight: 80, justifyContent: 'space-around'},
  fact: {flexDirection: 'row', alignItems: 'center', gap: 4},
  label: {...roundedFont(13, '400', 18), width: 70, flexShrink: 0, color: colors2024['neutral-foot']},
  value: {...roundedFont(13, '500', 18), flexShrink: 1, color: colors2024['neutral-title-1']},
  shrinking: {flexShrink: 1},
  amount: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 10,
    borderTopWidth: 1,
    borderColor: colors2024['neutral-line'],
  },
}))
