import {useEffect} from 'react'
import {useChainBalances} from '@/core/accounts/chainBalances/useChainBalances'
import type {ChainSelectorProps} from '@/core/foundation/sheets/ChainSelectorProps'
import {useAssets} from '@/core/portfolio/multi/useAssets'
import {useLocalTokens} from '@/core/portfolio/sync/useLocalTokens'
import {reportError} from '@/platform/crashReports'
import {tokenChips} from './tokenChips'

/** Reading the tokens of all addresses at once would make the opening sheet stutter. */
const READ_DELAY_MS = 200

/** The main tokens on each chain, of one account or of all. */
export function useTokenChips({account, needAllAddresses}: Pick<ChainSelectorProps, 'account' | 'needAllAddresses'>) {
  const {matteredChainBalances, matteredChainBalancesAll} = useChainBalances()
  const {tokens, getCacheTop10Assets} = useAssets()
  const {tokenList} = useLocalTokens(needAllAddresses ? undefined : account?.address)

  useEffect(() => {
    if (!needAllAddresses) return
    const read = () => getCacheTop10Assets({disableNFT: true, disableDefi: true}).catch(reportError)
    const timer = setTimeout(read, READ_DELAY_MS)
    return () => clearTimeout(timer)
  }, [needAllAddresses, getCacheTop10Assets])

  return needAllAddresses
    ? tokenChips(tokens, token => token.totalUsdValue, matteredChainBalancesAll)
    : tokenChips(tokenList, token => token.price * token.amount, matteredChainBalances)
}
