/*
 * Shows a collection in a sheet: its title, a line with the chain and the floor price, and a grid
 * of the NFTs held. A press on a cell hands that NFT to `onPressItem`, and the sheet does nothing
 * further itself. The column constants are shared by the width calculation and the styles, so the
 * cells fit the grid just as long as both use them.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {copiesText} from '@/core/portfolio/nfts/nftFacts'
import {SheetTitle} from '@/features/accounts/SheetTitle'
import {NFTMedia} from '@/features/tokens/Media'
import {scrollIndicatorFloats} from '@/platform/scrollIndicator'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {CopiesBadge} from './CopiesBadge'

const COLUMNS = 3
const GAP = 12
/** Of the card from the screen's edge, and of the cells from the card's. */
const MARGIN = 16

/** The NFTs that an address holds of one collection. The caller removes the sheet. */
export function CollectionNFTs({data, titleText, onPressItem}: SheetProps['COLLECTION_NFTS']) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const chain = useFindChain({serverId: data.chain})
  // A floor price of zero or none yields an empty list, which leaves the chain's name alone on the
  // line.
  const floor = data.floor_price
    ? [t('page.singleHome.nft.floorPrice'), data.floor_price, data.native_token?.symbol]
    : []
  // Missing parts are filtered out before joining, so an unknown chain or symbol leaves no double
  // space. With the chain Base and a floor of 0.5 ETH the line reads Base, the label, 0.5 and ETH,
  // parted by spaces.
  return (
    <View style={styles.sheet}>
      <BottomSheetHandlableView>
        <SheetTitle>{isolateDirection(titleText)}</SheetTitle>
      </BottomSheetHandlableView>
      <View style={styles.card}>
        <View style={styles.facts}>
          <View aria-hidden>
            <ChainIconImage chainServerId={data.chain} size={16} />
          </View>
          <Text numberOfLines={1} style={styles.text}>
            {[chain?.name, ...floor].filter(Boolean).join(' ')}
          </Text>
        </View>
        <BottomSheetScrollView showsVerticalScrollIndicator={scrollIndicatorFloats} contentContainerStyle={styles.grid}>
          {data.nft_list.map(nft => (
            <Item key={nft.id} item={nft} onPress={() => onPressItem(nft)} />
          ))}
        </BottomSheetScrollView>
      </View>
    </View>
  )
}

function Item({item, onPress}: {item: ListedNFT; onPress: () => void}) {
  const {t} = useTranslation()
  // Four margins go off the width: the sheet's two and the grid's two. At a width of 390 that is
  // 390 - 64 - 24 = 302, and a third of it rounds down to 100. Three cells and two gaps then take
  // 324 of the 326 available; at 101 they would need 327, and the third cell would wrap.
  const side = Math.floor((useWindowDimensions().width - 4 * MARGIN - (COLUMNS - 1) * GAP) / COLUMNS)
  const name = item.name || t('global.unknownNFT')
  // A single copy gets no badge, and its spoken label is just the name.
  const copies = item.amount > 1 ? copiesText(item.amount) : undefined
  return (
    <TouchableView aria-label={copies ? `${name}, x ${copies}` : name} onPress={onPress}>
      <NFTMedia nft={item} playIconSize={36} style={{width: side, height: side, borderRadius: 12}} />
      {copies ? <CopiesBadge text={copies} inset={4} shade={0.8} /> : null}
    </TouchableView>
  )
}

/**
 * The card stops growing at 281 and cuts off what goes beyond its rounded corners, so a longer
 * grid scrolls inside it beneath the facts line. `flexShrink` lets that line be shortened beside
 * the chain's icon.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  sheet: {flex: 1, paddingHorizontal: MARGIN},
  card: {maxHeight: 281, borderRadius: 20, overflow: 'hidden', backgroundColor: colors2024['neutral-bg-2']},
  facts: {flexDirection: 'row', alignItems: 'center', gap: 6, padding: MARGIN, paddingBottom: GAP},
  text: {...roundedFont(14, '500', 18), flexShrink: 1, color: colors2024['neutral-body']},
  grid: {flexDirection: 'row', flexWrap: 'wrap', gap: GAP, paddingHorizontal: MARGIN, paddingBottom: MARGIN},
}))
