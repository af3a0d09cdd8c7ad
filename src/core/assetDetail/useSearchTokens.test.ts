// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {beforeEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {useSearchTokens} from './useSearchTokens'

const remote = vi.spyOn(openapi, 'searchTokensV2')

beforeEach(() => {
  vi.useFakeTimers()
  remote.mockReset().mockImplementation(async ({q}) => {
    // The slow answer takes longer than the pause between two submits below, so it arrives after
    // the quick one.
    await sleep(q === 'slow' ? 500 : 10)
    return [tokenOf(q)]
  })
})

function open() {
  const {result} = renderQuery(useSearchTokens, {})
  return {
    type: (text: string) => act(() => result.current.setSearchState(text)),
    submit: () => act(() => result.current.handleSearch()),
    // Gives undefined when no search is on, or else the status followed by the ids found.
    shown: () =>
      result.current.search && [result.current.search.status, ...result.current.search.resultTokens.map(({id}) => id)],
  }
}

it('searches on a submit only, and an edit ends the search for good', async () => {
  const {type, submit, shown} = open()
  // A submit with an empty field does nothing, and typing alone asks nothing.
  submit()
  type('leaf')
  await pass(100)
  expect(remote).not.toHaveBeenCalled()
  submit()
  await pass(100)
  expect(shown()).toEqual(['success', 'leaf'])
  type('lea')
  // The same text is back, and its answer was found before, yet the first edit ended the search,
  // so only a new submit may show it.
  type('leaf')
  expect(shown()).toBeUndefined()
})

it('never shows the answer to an older search', async () => {
  const {type, submit, shown} = open()
  for (const text of ['slow', 'quick']) {
    type(text)
    submit()
    await pass(100)
  }
  // Lets the answer to the slow search arrive. It belongs to the key of an earlier round and must
  // not show.
  await pass(1000)
  expect(shown()).toEqual(['success', 'quick'])
})

it('tells a failure from an empty result, also when the same text was found before', async () => {
  const {type, submit, shown} = open()
  type('leaf')
  submit()
  await pass(100)
  remote.mockRejectedValueOnce(new Error('offline'))
  submit()
  // The second submit of the same text has a new key, so it starts as pending without the tokens
  // found before.
  expect(shown()).toEqual(['pending'])
  await pass(100)
  expect(shown()).toEqual(['error'])
  // Parsing gives a null that the types let through. An answer that is not a list has to count as
  // a failure, not as nothing found.
  remote.mockResolvedValueOnce(JSON.parse('null'))
  submit()
  await pass(100)
  expect(shown()).toEqual(['error'])
})

it('finds by an address only the token there, and none that was named after it', async () => {
  const contract = `0x${'ab'.repeat(20)}`
  // The first token only bears the address as its name, while the second has it as its id.
  remote.mockResolvedValueOnce([tokenOf('fake', {name: contract}), tokenOf(contract)])
  const {type, submit, shown} = open()
  type(contract)
  submit()
  await pass(100)
  expect(shown()).toEqual(['success', contract])
})
