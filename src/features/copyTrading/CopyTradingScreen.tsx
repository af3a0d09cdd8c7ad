/*
 * Lets the person pick a chain and a sort order, and feeds both into one token list. The picks
 * live in this component's state: the header controls set them, and the list is built from them.
 * One fade object is shared by the list, which gets it whole, and the profit bar, which gets only
 * its isShown. A separate effect opens an explanation the first time the screen is mounted.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {preferenceService} from '@/core/container'
import {type FeedOrder, useFeedChains} from '@/core/copyTrading/feed'
import {useProfit} from '@/core/copyTrading/useProfit'
import type {Chain} from '@/core/foundation/chains/Chain'
import {useTipsDollarDialog} from '@/features/tokens/useTipsDollarDialog'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useFailureToast} from '@/ui/hooks/useFailureToast'
import {useIsInFront} from '@/ui/navigation/useIsInFront'
import {ChainChips, SkeletonChainChips} from './feed/ChainChips'
import {FilterDropdownMenu} from './feed/FilterDropdownMenu'
import {ProfitBar} from './feed/ProfitBar'
import {SkeletonFeed, TokenFeed} from './feed/TokenFeed'
import {useBarFade} from './feed/useBarFade'

/** What successful wallets are buying, and what the person has earned by copying them. */
export function CopyTradingScreen() {
  const chains = useFeedChains()
  const [choice, setChoice] = useState<Chain>()
  const [order, setOrder] = useState<FeedOrder>('price_change')
  const profitData = useProfit(useIsInFront())
  const fade = useBarFade()
  // Before the first press this falls back to the first covered chain without storing it. While
  // the chains load, or if none is covered, it is undefined and no list is mounted.
  const chain = choice ?? chains.data?.covered[0]
  useFailureToast(chains.error)
  useExplanationAtFirstVisit()

  // Another list begins at its top, and may be too short for a scroll to bring the bar back.
  function chooseChain(next: Chain) {
    setChoice(next)
    fade.show()
  }

  function chooseOrder(next: FeedOrder) {
    setOrder(next)
    fade.show()
  }

  // The list's key joins chain and order, so a change of either mounts a fresh TokenFeed instead
  // of updating the old one.
  return (
    <NormalScreenContainer2024 type="bg0">
      <View style={styles.header}>
        {chains.isLoading && <SkeletonChainChips />}
        {chains.data && (
          <>
            <ChainChips {...chains.data} selected={chain} onSelect={chooseChain} />
            <FilterDropdownMenu value={order} onSelect={chooseOrder} />
          </>
        )}
      </View>
      <View style={styles.list}>
        {chains.isLoading && <SkeletonFeed />}
        {chains.isError && <LoadFailure onRetry={chains.refetch} />}
        {chain && <TokenFeed key={`${chain.serverId} ${order}`} chainId={chain.serverId} order={order} fade={fade} />}
      </View>
      {profitData && <ProfitBar profitData={profitData} isShown={fade.isShown} />}
    </NormalScreenContainer2024>
  )
}

function useExplanationAtFirstVisit() {
  const {showTipsDollarDialog} = useTipsDollarDialog()
  // Gives the effect the latest dialog function while its dependency list stays empty.
  const explain = useEffectEvent(showTipsDollarDialog)
  useEffect(() => {
    if (preferenceService.getHasOpenCopyTrading()) return
    // Stored before the dialog opens, so a later run that reads the flag returns early.
    preferenceService.setHasOpenCopyTrading(true)
    explain()
  }, [])
}

const styles = StyleSheet.create({
  header: {height: 60, paddingTop: 10, flexDirection: 'row', alignItems: 'center'},
  list: {flex: 1},
})
