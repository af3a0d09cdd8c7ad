/*
 * Runs the choice of token against a filled cache and a faked remote API, one recipient for each
 * kind of answer. The recipient's address is the title of its case, so no case meets a description
 * cached for another.
 */
import {beforeAll, expect, it, vi} from 'vitest'
import {fillTokens, startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {getRecommendToken} from './getRecommendToken'

const FROM = '0xfrom'
const cex = {id: 'far', name: 'Far', logo_url: '', is_deposit: true}

beforeAll(async () => {
  await startTestCache()
  // `FAR` against the exchange id `far` shows that case is ignored. The 5 `arb` are the sender's
  // only native coin among the contract cases.
  await fillTokens(FROM, [
    tokenOf('listed', {chain: 'bsc', cex_ids: ['FAR']}),
    tokenOf('unlisted', {chain: 'bsc'}),
    tokenOf('arb', {chain: 'arb', amount: 5}),
  ])
  // Asked only about tokens missing from the cache, here `taken` and `refused`.
  vi.spyOn(openapi, 'depositCexSupport').mockImplementation(async id => ({support: id === 'taken'}))
})

// The last column is chain and token. With a contract on `op` and `arb`, the sender's `arb` wins;
// with `op` alone nothing is held, so the first candidate, `op op`, is taken.
it.each<[string, Partial<AddrDescription> | undefined, string, string]>([
  ['a plain address', {}, 'unlisted', 'bsc unlisted'],
  ['an address that cannot be looked up', undefined, 'unlisted', 'bsc unlisted'],
  ['an exchange that lists the token', {cex}, 'listed', 'bsc listed'],
  ['an exchange that does not', {cex}, 'unlisted', 'eth eth'],
  ['an exchange that takes an uncached token', {cex}, 'taken', 'bsc taken'],
  ['an exchange that refuses one', {cex}, 'refused', 'eth eth'],
  ['a contract on the chain', {contract: {BSC: {}}}, 'unlisted', 'bsc unlisted'],
  ['a contract where the sender holds a coin', {contract: {op: {}, arb: {}}}, 'unlisted', 'arb arb'],
  ['a contract where the sender holds none', {contract: {op: {}}}, 'unlisted', 'op op'],
])('for %s', async (to, known, tokenId, recommended) => {
  vi.spyOn(openapi, 'addrDesc').mockImplementation(async () => {
    if (!known) throw new Error('down')
    return {desc: {usd_value: 0, born_at: 0, ...known}}
  })
  const choice = await getRecommendToken({from: FROM, to, chain: 'bsc', tokenId})
  expect(`${choice.chain} ${choice.tokenId}`).toBe(recommended)
})
