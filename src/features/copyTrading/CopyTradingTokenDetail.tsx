/*
 * Takes a token and an optional first tab from the route, then shows the tabs' content above the
 * trade buttons. The tabs get the token that the detail query returns, while the header, the
 * holding lookup and the trade buttons keep to the one from the route.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {type TabType, type TradingToken, tokenKey} from '@/core/copyTrading/TradingToken'
import {useTradingDetail} from '@/core/copyTrading/tokenDetail'
import {useProfitData} from '@/core/copyTrading/useProfit'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useFailureToast} from '@/ui/hooks/useFailureToast'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {DetailTabs} from './detail/DetailTabs'
import {SameNameTokens} from './detail/SameNameTokens'
import {SmartWallets} from './detail/SmartWallets'
import {TokenInfo} from './detail/TokenInfo'
import {TradeButtons} from './detail/TradeButtons'
import {useTokenHeader} from './detail/useTokenHeader'

/** One token of the feed in depth, and the way to buy it or to sell what was bought. */
export function CopyTradingTokenDetail() {
  // Detail is a component of its own so that its hooks can count on a token. Without one the
  // container stays empty.
  const {tradingTokenItem, showTabType = 'tokenInfo'} = useRouteParams<'CopyTradingTokenDetail'>()
  return (
    <NormalScreenContainer2024 type="bg1">
      {tradingTokenItem && <Detail given={tradingTokenItem} firstTab={showTabType} />}
    </NormalScreenContainer2024>
  )
}

function Detail({given, firstTab}: {given: TradingToken; firstTab: TabType}) {
  // The route's tab only seeds the state; a later change of that parameter doesn't move the
  // selection.
  const [tab, setTab] = useState(firstTab)
  const {token, error} = useTradingDetail(given)
  // Undefined until profit data is there, and for a token not held. TokenInfo then omits its
  // summary and TradeButtons its Sell button.
  const holding = useProfitData()?.itemData.find(item => tokenKey(item) === tokenKey(given))
  useFailureToast(error)
  useTokenHeader(given)
  return (
    <>
      <DetailTabs value={tab} onChange={setTab} />
      <View style={styles.content}>
        {tab === 'tokenInfo' && <TokenInfo token={token} holding={holding} />}
        {tab === 'smartWallets' && <SmartWallets token={token} />}
        {tab === 'sameNameTokens' && <SameNameTokens token={token} />}
      </View>
      <TradeButtons token={given} holding={holding} />
    </>
  )
}

const styles = StyleSheet.create({
  content: {flex: 1, overflow: 'hidden'},
})
