/*
 * Lays out the rows in which tokens, DeFi projects and NFTs are listed, along with their headers,
 * filters, loaders and empty state. Test builders make the records, and each row then gets a copy
 * with the flags for the state it should show. The rows need no wallet data, and most callbacks do
 * nothing; the last button opens a real dialog.
 */
import {View} from 'react-native'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {DisplayedProject} from '@/core/portfolio/defi/DisplayedProject'
import {nftOf, positionOf} from '@/core/portfolio/testing/testAssets'
import {DefiItemLoader, ItemLoader} from '@/features/tokens/assetLoaders'
import {DefiRow} from '@/features/tokens/DefiRow'
import {EmptyAssets} from '@/features/tokens/EmptyAssets'
import {ExternalTokenRow} from '@/features/tokens/ExternalTokenRow'
import {AccountFilterItem, ChainFilterItem} from '@/features/tokens/filterChips'
import {NftRow} from '@/features/tokens/NftRow'
import {ScamTokenHeader} from '@/features/tokens/ScamTokenHeader'
import {TokenRow} from '@/features/tokens/TokenRow'
import {TokenRowSectionHeader} from '@/features/tokens/TokenRowSectionHeader'
import {useTipsDollarDialog} from '@/features/tokens/useTipsDollarDialog'
import {Button} from '@/ui/components/Button'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {SAMPLE_ADDRESS} from '../../samples/sampleAccount'
import {Row, Section} from '../Section'

/**
 * Callers spread the result to add flags such as `_isPined`. A spread copies only an object's own
 * fields, so anything the class defines on its prototype is absent from the row's data.
 */
const held = (symbol: string, changes: Partial<TokenItem>) => new DisplayedToken(tokenOf(symbol, changes))
/**
 * Shared by both DeFi rows. Each spreads it into a new object, so renaming the second to Perps
 * leaves the first as it is.
 */
const project = new DisplayedProject({id: 'pool', name: 'A Pool With a Long Name', chain: 'eth'}, [
  positionOf('pool', [500, 400, 300, 200, 100, 50]),
])
const account = {
  address: SAMPLE_ADDRESS,
  type: KEYRING_TYPE.HdKeyring,
  brandName: KEYRING_TYPE.HdKeyring,
}
/**
 * Given to a verified and an unverified token alike, so the two rows differ by their verification
 * and not by their identity. The logo is a data URL, which needs no server.
 */
const identity = {
  fdv: 2_500_000,
  domain_id: 'leaf.example',
  is_domain_verified: true,
  listed_sites: [{name: 'Prices', url: '', logo_url: 'data:,'}],
}
/**
 * For rows and chips that take a callback whose effect does not matter here.
 */
const nothing = () => {}

export function AssetRows() {
  const {colors2024} = useTheme2024()
  const chain = useFindChain({serverId: 'eth'})
  const {showTipsDollarDialog} = useTipsDollarDialog()
  // The flags come after each spread so that they win over a field of the same name. The negative
  // margin and equal padding widen the grey ground by 16 on either side while the rows keep their
  // place. Both DeFi rows have `flex: 1`, so they share the width equally whatever their names'
  // lengths.
  return (
    <View style={{marginHorizontal: -16, padding: 16, backgroundColor: colors2024['neutral-bg-gray']}}>
      <Section title="Held assets">
        <TokenRow data={{...held('ETH', {price: 3120, price_24h_change: 0.0123}), _isPined: true}} filterText="t" />
        <TokenRow data={{...held('A-VERY-LONG-SYMBOL-INDEED', {amount: 9e7}), _isManualFold: true}} />
        <TokenRow data={{...held('USDC', {amount: 20}), _isExcludeBalance: true}} onTokenPress={nothing} />
        <TokenRowSectionHeader str="$12.50" fold onPressFold={nothing} />
        <ScamTokenHeader total={5} />
        <View style={{flexDirection: 'row', gap: 12}}>
          <View style={{flex: 1}}>
            <DefiRow data={{...project, _isManualFold: true}} />
          </View>
          <View style={{flex: 1}}>
            <DefiRow data={{...project, name: 'Perps', chain: 'FERNO_APP_CHAIN_perps', _isExcludeBalance: true}} />
          </View>
        </View>
        <NftRow item={{...nftOf('Ape #1'), _isFold: true, _isManualFold: true}} />
      </Section>
      <Section title="Tokens of the market">
        <ExternalTokenRow data={tokenOf('eth', {price: 3120, price_24h_change: -0.05})} isPined />
        <ExternalTokenRow data={{...tokenOf('LEAF', {price: 0.00123}), identity}} decimalPrecision />
        <ExternalTokenRow data={{...tokenOf('FAKE', {is_verified: false}), identity}} />
        <ExternalTokenRow data={tokenOf('ODD', {is_suspicious: true})} />
      </Section>
      <Section title="Filters and placeholders">
        <Row>
          <ChainFilterItem chainItem={chain} onRemoveFilter={nothing} />
          <AccountFilterItem filterAccount={account} onRemoveFilter={nothing} />
        </Row>
        <ItemLoader />
        <DefiItemLoader />
        <EmptyAssets type="empty-defi" desc="No DeFi yet" />
        <Button title="Explain copy trading" onPress={showTipsDollarDialog} />
      </Section>
    </View>
  )
}
