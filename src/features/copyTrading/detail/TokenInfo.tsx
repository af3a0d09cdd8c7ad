/*
 * Stacks what the person holds of a token, its price chart and a card of facts. The holding is
 * optional and its summary is left out without one. Facts that are missing or zero are left out
 * too, except for the identity rows, which are rendered regardless.
 */
import {useTranslation} from 'react-i18next'
import {ScrollView, StyleSheet} from 'react-native'
import type {CopyTradingProfitItem} from '@/core/copyTrading/profit'
import {creationTimeOf, type TradingToken} from '@/core/copyTrading/TradingToken'
import {formatDate} from '@/core/foundation/format/time'
import {formatUsdValueKMB} from '@/core/portfolio/display/formatUsdValueKMB'
import {ensureAbstractPortfolioToken} from '@/core/portfolio/tokens/walletTokens'
import {DetailCard, DetailSection, InfoRow} from '@/features/tokens/DetailSection'
import {TokenIdentityRows} from '@/features/tokens/TokenIdentityRows'
import {TokenPriceChart} from '@/features/tokens/TokenPriceChart'
import {HoldingSummary} from '../parts/HoldingSummary'
import {TokenMetaInfo} from '../parts/TokenMetaInfo'

/** What the person holds of the token through copying, its price, and the facts about it. */
export function TokenInfo({token, holding}: {token: TradingToken; holding?: CopyTradingProfitItem}) {
  const {t} = useTranslation()
  const {fdv, liquidity} = token
  const createdAt = creationTimeOf(token)
  // Tests whether the field exists, not whether it has a value. A token that has the field with an
  // empty value still gets this block under the chart, though the created-time row below is
  // dropped.
  const meta = 'token_create_at' in token && (
    <TokenMetaInfo tokenCreateAt={createdAt} fdv={fdv} containerStyle={styles.meta} />
  )
  // The creation time is in seconds and the formatter gets milliseconds: 1,700,000,000 becomes
  // 1,700,000,000,000. The conditions end in null instead of using &&, because a 0 would otherwise
  // be rendered as bare text, which React Native doesn't allow outside a Text.
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {holding && (
        <HoldingSummary
          label={t('page.copyTrading.myBalanceFromCopyTrading')}
          value={holding.holdingUsdValue}
          hasUnpriced={!holding.price}
          profit={holding.profit}
          style={styles.holding}
        />
      )}
      <TokenPriceChart token={ensureAbstractPortfolioToken(token)} amountList={[]} extraMetaInfo={meta} />
      <DetailSection title={t('page.tokenDetail.Info')}>
        <DetailCard>
          {createdAt ? (
            <InfoRow
              label={t('page.copyTrading.createdTime')}
              value={formatDate(createdAt * 1000, 'numericDateTime', t)}
            />
          ) : null}
          <TokenIdentityRows id={token.id} chain={token.chain} name={token.name} />
          {fdv ? <InfoRow label={t('page.tokenDetail.fdv')} value={formatUsdValueKMB(fdv)} /> : null}
          {liquidity ? <InfoRow label={t('page.copyTrading.Liquidity')} value={formatUsdValueKMB(liquidity)} /> : null}
        </DetailCard>
      </DetailSection>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: {paddingVertical: 16},
  holding: {marginHorizontal: 16, marginBottom: 16},
  meta: {marginTop: 4},
})
