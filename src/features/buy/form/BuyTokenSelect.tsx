/*
 * Shows the chosen token as a pill and, on a press, a searchable sheet of the tokens on offer. Two
 * sources meet in each row: the list of buyable tokens, fetched when the sheet first opens, and
 * the holdings of `address`, refreshed at each opening. Choosing a row hands the token to the
 * caller, who owns the selection, and closes the sheet.
 */
import {useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {formatTokenAmount, formatUsdValue} from '@/core/foundation/format/amounts'
import {presentPriceText} from '@/core/portfolio/display/presentPriceText'
import {useUserTokenSettings} from '@/core/portfolio/display/useUserTokenSettings'
import {useTokens} from '@/core/portfolio/single/useTokens'
import {TokenChoiceRow} from '@/features/tokens/TokenChoiceRow'
import {TokenPickerSheet} from '@/features/tokens/TokenPickerSheet'
import {TokenPill} from '@/features/tokens/TokenPill'
import {ColumnTitles} from '@/ui/components/ColumnTitles'
import {useFailureToast} from '@/ui/hooks/useFailureToast'
import {anyContains} from './anyContains'

interface BuyTokenSelectProps {
  token: TokenItem
  /** Whose holdings the rows show. */
  address: string | undefined
  onTokenChange: (token: TokenItem) => void
}

/** Shows the token that is bought, and opens the list of those that can be. */
export function BuyTokenSelect({token, address, onTokenChange}: BuyTokenSelectProps) {
  const {t} = useTranslation()
  const [visible, setVisible] = useState(false)
  const [keyword, setKeyword] = useState('')
  // The key holds no address because the list is the same for every account; only the amounts in
  // the rows differ.
  const buyable = useQuery({
    queryKey: ['buyableTokens'],
    // Drops tokens on chains that the wallet does not know.
    queryFn: async () => (await openapi.getBuySupportedTokenList()).filter(({chain}) => findChainByServerID(chain)),
    enabled: visible,
  })
  useFailureToast(buyable.error)
  const holdings = useTokens(address, false)
  const {pinedQueue} = useUserTokenSettings().userTokenSettings

  // The refresh is not awaited, so the sheet opens at once and the rows show what is known so far.
  function open() {
    Keyboard.dismiss()
    setVisible(true)
    void holdings.updateData()
  }

  function choose(entry: TokenItem) {
    onTokenChange(entry)
    setVisible(false)
  }

  function renderRow(entry: TokenItem) {
    const {id, chain, price} = entry
    const isPined = pinedQueue.some(({chainId, tokenId}) => chainId === chain && tokenId === id)
    // Both id and chain must match, since the same token id can occur on several chains.
    const held = holdings.tokens.find(holding => holding._tokenId === id && holding.chain === chain)?.amount
    // A missing holding counts as zero only after the holdings have loaded; before that the row
    // shows "-" and no value in dollars. With 2 held at a price of 3, the row formats 2 and 6;
    // with none held after loading, 0 and 0.
    const isKnown = held !== undefined || holdings.status === 'success'
    return (
      <TokenChoiceRow
        token={{...entry, isPined}}
        detail={presentPriceText(price)}
        value={isKnown ? formatTokenAmount(held ?? 0) : '-'}
        amount={isKnown ? formatUsdValue((held ?? 0) * price) : undefined}
        isSelected={id === token.id && chain === token.chain}
        onPress={() => choose(entry)}
      />
    )
  }

  // The search filters the fetched list by symbol, name or id, without another request. A retry is
  // offered only after the list has failed to load.
  return (
    <>
      <TokenPill testID="token-buyTo" token={token} logoSize={22} chainSize={10} onPress={open} />
      <TokenPickerSheet
        visible={visible}
        onCancel={() => setVisible(false)}
        title={t('page.gasTopUp.Select-from-supported-tokens')}
        onSearch={setKeyword}
        belowSearch={<ColumnTitles left={t('page.bridge.token')} right={t('page.bridge.value')} />}
        isLoading={buyable.isLoading}
        onRetry={buyable.isError ? buyable.refetch : undefined}
        rows={buyable.data?.filter(({symbol, name, id}) => anyContains([symbol, name, id], keyword)) ?? []}
        keyOf={({chain, id}) => `${chain}:${id}`}
        renderRow={renderRow}
      />
    </>
  )
}
