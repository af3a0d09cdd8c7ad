import {skipToken, useQuery} from '@tanstack/react-query'
import {type OwnedToken, syncTokens} from './syncAssets'

const NO_TOKENS: OwnedToken[] = []

/** The plain token records of an address. The list is also empty while it loads, and when that failed. */
export function useLocalTokens(address?: string) {
  const {data, isLoading, error} = useQuery({
    queryKey: ['localTokens', address],
    queryFn: address ? () => syncTokens(address) : skipToken,
  })
  return {tokenList: data ?? NO_TOKENS, isLoading, error}
}
