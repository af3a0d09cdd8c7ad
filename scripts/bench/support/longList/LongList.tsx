import {Text, View} from 'react-native'
import {generateAddressAvatar} from '@/ui/accounts/generateAddressAvatar'
import {RowList} from '@/ui/components/RowList'
import {ASSETS_ITEM_HEIGHT_NEW} from '@/ui/layout/layouts'
import {TokenRow} from '@/ui/tokens/TokenRow'

const tokens = Array.from({length: 5000}, (_, index) => ({
  id: `token${index}`,
  // Of its own, as in a real wallet.
  logo_url: generateAddressAvatar(`token${index}`),
  chain: index % 2 ? 'eth' : 'bsc',
  symbol: `TKN${index}`,
  _amountStr: (index * 1.25).toFixed(4),
  _priceStr: '$1.00',
  _usdValueStr: `$${(index * 1.25).toFixed(2)}`,
  price_24h_change: (index % 7) / 100 - 0.03,
}))

type Token = (typeof tokens)[number]

/** 5,000 rows of tokens, or with `#text` as many of one plain text each: what the first are measured against. */
export default function LongList() {
  const renderRow = location.hash === '#text' ? renderText : renderToken
  return (
    <View style={{flex: 1}}>
      <RowList data={tokens} keyExtractor={token => token.id} renderItem={renderRow} />
    </View>
  )
}

const renderToken = ({item}: {item: Token}) => (
  <View testID="row">
    <TokenRow data={item} onPress={() => {}} />
  </View>
)

const renderText = ({item}: {item: Token}) => (
  <View testID="row" style={{height: ASSETS_ITEM_HEIGHT_NEW}}>
    <Text>{item.symbol}</Text>
  </View>
)
