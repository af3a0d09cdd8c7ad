import {expect, it} from 'vitest'
import {getTxFailedResult} from './txFailedResult'

it.each([
  ['Replacement Transaction UNDERPRICED', 'Gas price too low', 'gasPrice'],
  ['nonce too low; insufficient funds for gas', 'Your gas balance', false],
  ['nonce too low', 'update it to 26.', 'nonce'],
  ['the node is tired', 'the node is tired', false],
])('%s', (failure, message, retry) => {
  expect(getTxFailedResult(failure, {nonce: '0x1a'})).toEqual([expect.stringContaining(message), retry])
})
