// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {afterEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {useBridgeSupportedChains} from './bridgeLists'
import {useExternalSwapBridgeDapps, withUtmSource} from './externalDapps'

/**
 * Builds an entry as the published files hold it, where the dapp's id is its address.
 */
const listed = (name: string, ...chain_ids: string[]) => ({chain_ids, dapp: {id: `https://${name}.test`, name}})
/**
 * The entry with a null dapp must be skipped without losing its neighbours.
 */
const FILES: Record<string, unknown[]> = {
  'swap_dapp_chains.json': [listed('wide', 'eth', 'world'), {dapp: null}, listed('narrow', 'world')],
  'bridge_dapp_chains.json': [listed('half', 'world'), listed('whole', 'eth', 'world')],
}

afterEach(() => void vi.restoreAllMocks())

type Asked = Parameters<typeof useExternalSwapBridgeDapps>

/**
 * Sums up the hook's result: "covered" when the wallet serves the chains itself and lists no dapp,
 * otherwise the names offered.
 */
async function offerFor(asked: Asked, files = FILES) {
  vi.spyOn(openapi, 'getBridgeSupportChainV2').mockResolvedValue(['eth', 'bsc'])
  // Answers by the last part of the address, and a file missing from the table gets status 500.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async url => {
    const list = files[String(url).split('/').at(-1) ?? '']
    return list ? Response.json(list) : new Response('', {status: 500})
  })
  const {result} = renderQuery(args => useExternalSwapBridgeDapps(...args), asked)
  await waitFor(() => expect(result.current.loading).toBe(false))
  return result.current.isSupportedChain && !result.current.data.length
    ? 'covered'
    : result.current.data.map(({name}) => name)
}

// WORLD and ETH together leave only "whole", since "half" does not list eth. A bridge with one
// chain chosen is offered nothing because it needs two, and NOWHERE matches no known chain.
it.each<[Asked, unknown]>([
  [['ETH', 'swap'], 'covered'],
  [
    ['WORLD', 'swap'],
    ['wide', 'narrow'],
  ],
  [['NOWHERE', 'swap'], []],
  [[['ETH', 'BSC'], 'bridge'], 'covered'],
  [[['WORLD', 'ETH'], 'bridge'], ['whole']],
  [[['WORLD'], 'bridge'], []],
])('%j is offered %j', async (asked, offer) => {
  expect(await offerFor(asked)).toEqual(offer)
})

// The two files load as one query, so the swap list is lost as well when the bridge file fails.
it('offers nothing when either file fails', async () => {
  const {'bridge_dapp_chains.json': _, ...onlySwap} = FILES
  expect(await offerFor(['WORLD', 'swap'], onlySwap)).toEqual([])
})

it('bridges on the built-in chains until the remote API names some, and keeps those after an empty reply', async () => {
  // The first answer names bsc and the unknown "new", which stays as written. Later answers are
  // empty, which the query treats as a failure, so the earlier list remains.
  vi.spyOn(openapi, 'getBridgeSupportChainV2').mockResolvedValueOnce(['bsc', 'new']).mockResolvedValue([])
  const {result, client, rerender} = renderQuery(() => useBridgeSupportedChains(), {})
  expect(result.current).toContain('ARBITRUM')
  await waitFor(() => expect(result.current).toEqual(['BSC', 'new']))
  await act(() => client.refetchQueries())
  rerender({})
  expect(result.current).toEqual(['BSC', 'new'])
})

// In the third case the question mark belongs to the fragment, so the page before # still gets its
// own "?" and the fragment stays last.
it.each([
  ['https://a.test', 'https://a.test?utm_source=ferno'],
  ['https://a.test/?chain=1', 'https://a.test/?chain=1&utm_source=ferno'],
  ['https://a.test/#/swap?chain=1', 'https://a.test/?utm_source=ferno#/swap?chain=1'],
])('%s is opened as %s', (url, opened) => {
  expect(withUtmSource(url)).toBe(opened)
})
