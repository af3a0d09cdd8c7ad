import {expect, it} from 'vitest'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {likeliestSent, readPushFailure} from './pushFailure'

it.each([
  ['Transaction UNDERPRICED', 'refused', 'Gas price too low', 'gasPrice'],
  ['nonce too low; insufficient funds for gas', 'refused', 'Your gas balance', false],
  ['nonce too low', 'doubtful', 'update it to 26.', 'nonce'],
  ['read ECONNRESET', 'doubtful', 'ECONNRESET', false],
  ['Post "http://node": EOF', 'doubtful', 'EOF', false],
  ['server busy, too many requests', 'doubtful', 'server busy', false],
  ['the node is tired', 'refused', 'the node is tired', false],
  ['tx already in mempool', 'taken', 'already submitted', false],
])('reads "%s" the same whatever status it comes with', (words, means, message, retry) => {
  const failure = {means, message: expect.stringContaining(message), retry}
  expect(readPushFailure(new Error(words), '0x1a')).toEqual({...failure, said: words})
  if (message === words) return
  for (const status of [400, 500]) {
    const error = new HttpError('status', `status ${status}`, {status, body: {error: {message: words}}})
    expect(readPushFailure(error, '0x1a')).toEqual({...failure, said: words})
  }
})

it('of several failures takes the one after which the transaction is most likely out', () => {
  const [refused, lost, known] = [new Error('too poor'), new HttpError('network', ''), new Error('already known')]
  expect(likeliestSent([refused, lost, known])).toBe(known)
  expect(likeliestSent([refused, lost])).toBe(lost)
})
