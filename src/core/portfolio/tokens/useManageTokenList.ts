import {useQuery} from '@tanstack/react-query'
import {useSetAtom} from 'jotai'
import {customTestnetService, preferenceService} from '@/core/container'
import {findChain, isTestnet} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {testnetTokensAtom} from './testnetTokensAtom'

/** Whether the person added a token that the wallet does not list, or blocked one that it does. */
export async function isTokenPicked(token: DisplayedToken): Promise<boolean> {
  if (isTestnet(token.chain)) return customTestnetService.hasToken(testnetKeyOf(token))
  const picked = token.is_core ? preferenceService.getBlockedToken() : preferenceService.getCustomizedToken()
  return picked.some(({address, chain}) => chain === token.chain && isSameAddress(address, token._tokenId))
}

/** `isAdded` is read from the lists after every change, so it never claims one that failed. */
export function useManageTokenList(token: DisplayedToken) {
  const setTestnetTokens = useSetAtom(testnetTokensAtom)
  const {data: isAdded = false, refetch} = useQuery({
    queryKey: ['isTokenPicked', token.id, token.is_core],
    queryFn: () => isTokenPicked(token),
  })

  async function changeTestnetList(add: boolean) {
    const key = testnetKeyOf(token)
    if (add) await customTestnetService.addToken({...key, symbol: token.symbol, decimals: token.decimals})
    else await customTestnetService.removeToken(key)
    setTestnetTokens(({list}) => ({list: add ? [...list, token] : list.filter(({id}) => id !== token.id)}))
  }

  /** Adds a token that the wallet does not list to the person's own, or takes it off. */
  async function setIsAdded(add: boolean) {
    const picked = {address: token._tokenId, chain: token.chain}
    if (isTestnet(token.chain)) await changeTestnetList(add)
    else if (add) preferenceService.addCustomizedToken(picked)
    else preferenceService.removeCustomizedToken(picked)
    await refetch()
  }

  return {isAdded, setIsAdded}
}

function testnetKeyOf({chain: serverId, _tokenId: id}: DisplayedToken) {
  const chain = findChain({serverId})
  if (!chain) throw new Error(`not found chain ${serverId}`)
  return {chainId: chain.id, id}
}
