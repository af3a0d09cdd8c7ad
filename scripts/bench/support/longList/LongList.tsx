/*
 * Shows 5,000 made-up tokens either in the app's asset list or as plain text rows. Both use the
 * same token array, so a comparison differs in how rows are built and not in how many tokens there
 * are. The hash is read while rendering and not watched, so switching takes a newly opened page.
 */
import {Text, View} from 'react-native'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {AssetList} from '@/features/home/assetList/AssetList'
import {useAssetRows} from '@/features/home/assetList/useAssetRows'
import {generateAddressAvatar} from '@/ui/accounts/generateAddressAvatar'
import {RowList} from '@/ui/components/RowList'
import {ASSETS_ITEM_HEIGHT_NEW, ASSETS_SEPARATOR_HEIGHT} from '@/ui/layout/layouts'

const tokens = Array.from({length: 5000}, (_, index) => {
  // The values vary by index: token 5 is on eth, has an amount of 6.25 and a price change of 0.02.
  const facts = {
    // Of its own, as in a real wallet.
    logo_url: generateAddressAvatar(`token${index}`),
    chain: index % 2 ? 'eth' : 'bsc',
    amount: index * 1.25,
    price_24h_change: (index % 7) / 100 - 0.03,
  }
  return new DisplayedToken(tokenOf(`TKN${index}`, facts))
})

const statuses = {tokens: 'success', portfolios: 'success', nfts: 'success'} as const
/**
 * One function for both callbacks, so their identity never changes between renders.
 */
const ignore = () => {}

/** The app's list with 5,000 tokens, or with `#text` as many rows of one plain text: what it is measured against. */
export default function LongList() {
  return <SafeAreaProvider>{location.hash === '#text' ? <PlainRows /> : <Assets />}</SafeAreaProvider>
}

function Assets() {
  const {rows, groups} = useAssetRows({tokens, portfolios: [], statuses})
  return <AssetList rows={rows} groups={groups} onRefresh={ignore} onTopRow={ignore} />
}

function PlainRows() {
  return <RowList data={tokens} keyExtractor={token => token.id} renderItem={renderText} />
}

/**
 * Carries the test ID by which the benchmark finds rows, and the height of an asset row with its
 * separator, so that a scroll step passes similar distances in rows.
 */
const renderText = ({item}: {item: DisplayedToken}) => (
  <View testID="asset-row" style={{height: ASSETS_ITEM_HEIGHT_NEW + ASSETS_SEPARATOR_HEIGHT}}>
    <Text>{item.symbol}</Text>
  </View>
)
