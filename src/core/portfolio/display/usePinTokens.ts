import {atom, useAtomValue, useSetAtom} from 'jotai'
import {preferenceService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {chunk} from '@/core/foundation/lists'
import {oneAtATime} from '@/core/foundation/oneAtATime'

const PINS_PER_REQUEST = 30

export const pinTokensAtom = atom<TokenItem[]>([])

/** One at a time, or the answer for an older list of pins could arrive last. */
const fetchPinnedTokens = oneAtATime(async () => {
  const pins = preferenceService.getUserTokenSettingsSync().pinedQueue.filter(pin => pin.chainId && pin.tokenId)
  const tokens: TokenItem[] = []
  for (const part of chunk(pins, PINS_PER_REQUEST)) {
    tokens.push(...(await openapi.batchQueryTokens(part.map(({chainId, tokenId}) => `${chainId}:${tokenId}`))))
  }
  return tokens
})

const fetchPinTokensAtom = atom(null, async (_get, set) => set(pinTokensAtom, await fetchPinnedTokens()))

/** The records of the pinned tokens. When `handleFetchTokens` fails, the list stays as it was. */
export function usePinTokens() {
  return {data: useAtomValue(pinTokensAtom), handleFetchTokens: useSetAtom(fetchPinTokensAtom)}
}
