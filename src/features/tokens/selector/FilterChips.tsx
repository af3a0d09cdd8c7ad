/*
 * Shows a removable chip for the account and for the chain that narrow a token list, and nothing
 * when neither applies. It keeps no state: it reads the query and hands the chips that query's own
 * remove functions.
 */
import {StyleSheet, View} from 'react-native'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {AccountFilterItem, ChainFilterItem} from '../filterChips'
import type {TokenQueryState} from './useTokenQuery'

/** The filters that the person may remove. */
export function FilterChips({query}: {query: TokenQueryState}) {
  // A filter that is not to be shown and the empty chainServerId of a removed one both become
  // null.
  const chain = useFindChain({serverId: (query.displayChainFilter && query.chainServerId) || null})
  const account = query.displayAccountFilter ? query.account : null
  if (!account && !chain) return null
  return (
    <View style={styles.chips}>
      <AccountFilterItem filterAccount={account} onRemoveFilter={query.removeAccountFilter} />
      <ChainFilterItem chainItem={chain} style={styles.chain} onRemoveFilter={query.removeChainFilter} />
    </View>
  )
}

const styles = StyleSheet.create({chips: {flexDirection: 'row', gap: 8}, chain: {flexShrink: 0, maxWidth: '60%'}})
