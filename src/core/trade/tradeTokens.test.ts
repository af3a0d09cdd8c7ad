/*
 * Looks up native coins against a chain registry that the test fills itself.
 */
import {expect, it} from 'vitest'
import {updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {getChainDefaultToken} from './tradeTokens'

it("takes a chain's coin from the registry, else from the built-in table, and never another chain's", () => {
  // The list holds ETH alone, under a changed symbol, so BSC can only come from the built-in
  // table.
  updateChainStore({mainnetList: [{...CHAINS.ETH, nativeTokenSymbol: 'NEW'}]})
  expect(getChainDefaultToken('ETH').symbol).toBe('NEW')
  expect(getChainDefaultToken('BSC')).toMatchObject({id: 'bsc', chain: 'bsc', symbol: 'BNB'})
  expect(() => getChainDefaultToken('NOWHERE')).toThrow('Unknown chain')
})
