/*
 * Runs one task, which answers for the mainnet and throws for the testnet, through three sets of
 * options.
 */
import {expect, it} from 'vitest'
import {requestOpenApiMultipleNets} from './requestOpenApi'

it('a request that fails is stood in for, and the testnets are asked only on demand', async () => {
  const task = async ({isTestnetTask}: {isTestnetTask?: boolean}) => {
    if (isTestnetTask) throw new Error('offline')
    return 'answer'
  }
  const fallbackValues = {mainnet: 'none', testnet: 'none'}
  const processResults = (answers: object) => answers
  expect(await requestOpenApiMultipleNets(task, {fallbackValues})).toBe('answer')
  // Null instead of 'none' proves that the testnet task never ran, because its error would have
  // brought in the fallback.
  expect(await requestOpenApiMultipleNets(task, {fallbackValues, processResults})).toEqual({
    mainnet: 'answer',
    testnet: null,
  })
  const both = {fallbackValues, processResults, needTestnetResult: true}
  expect(await requestOpenApiMultipleNets(task, both)).toEqual({mainnet: 'answer', testnet: 'none'})
})
