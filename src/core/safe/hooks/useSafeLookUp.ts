import {skipToken, useQuery} from '@tanstack/react-query'
import {isValidHexAddress} from '@/core/foundation/format/address'
import {sleep} from '@/core/foundation/sleep'
import {fetchGnosisChainList} from '../facade/safes'

const QUIET_MS = 500

/** Finds the chains on which a typed address is a Safe. They belong to that very text, and go with it. */
export function useSafeLookUp(text: string) {
  const isAddress = isValidHexAddress(text)
  const {data, error, isPending} = useQuery({
    queryKey: ['safeLookUp', isAddress && text],
    queryFn: isAddress ? ({signal}) => lookUp(text, signal) : skipToken,
  })
  return {isAddress, chains: data, error, isLoading: isAddress && isPending}
}

async function lookUp(address: string, signal: AbortSignal) {
  await sleep(QUIET_MS, signal)
  const chains = signal.aborted ? [] : await fetchGnosisChainList(address)
  if (!chains.length) throw new Error('page.importSafe.notSafe')
  return chains
}
