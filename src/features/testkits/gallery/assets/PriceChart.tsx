/*
 * Shows the price chart for a held token and for one without a balance. The second has amount 0
 * and an empty list, and its price falls where the first one's rises.
 */
import {View} from 'react-native'
import {TokenPriceChart} from '@/features/tokens/TokenPriceChart'
import {Section} from '../Section'

const ether = {_tokenId: 'eth', chain: 'eth', amount: 1.5, price: 3000, price_24h_change: 0.021}
const bnb = {_tokenId: 'bsc', chain: 'bsc', amount: 0, price: 600, price_24h_change: -0.008}

/** The curves come from the remote API. */
export function PriceChart() {
  return (
    <Section title="Price chart">
      <View style={{marginHorizontal: -16, gap: 24}}>
        <TokenPriceChart token={ether} amountList={[ether]} />
        <TokenPriceChart token={bnb} amountList={[]} />
      </View>
    </Section>
  )
}
