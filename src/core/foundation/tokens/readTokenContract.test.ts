/*
 * Runs the token readers against a viem client whose transport is a small in-memory contract, so
 * each fallback from one way of asking to the next is met without a network.
 */
import {createPublicClient, custom, type Hex} from 'viem'
import {encodeAbiParameters, stringToHex, toFunctionSelector} from 'viem/utils'
import {expect, it} from 'vitest'
import {geTokenDecimals, getTokenName} from './readTokenContract'

const ADDRESS = '0x9f8f72aa9304c8b593d555f12ef6589cc3a579a2'

/** A contract that has only these functions. */
function contractWith(results: Record<string, Hex>) {
  // A call without arguments is only its four-byte selector, so the whole call data can serve as
  // the key.
  const bySelector = new Map(Object.entries(results).map(([name, result]) => [toFunctionSelector(name), result]))
  const request = async ({params: [call]}: {params: [{data: Hex}]}) => {
    const result = bySelector.get(call.data)
    if (!result) throw new Error('execution reverted')
    return result
  }
  // Without retries a revert comes back at once, and the reader goes straight on to its next
  // attempt.
  return createPublicClient({transport: custom({request}, {retryCount: 0})})
}

const text = encodeAbiParameters([{type: 'string'}], ['Maker'])
/**
 * Five letters and 27 zero bytes: reading this as `string` fails, the `bytes32` attempt succeeds,
 * and the padding has to be trimmed.
 */
const word = stringToHex('Maker', {size: 32})
const eighteen = encodeAbiParameters([{type: 'uint8'}], [18])

it.each<Record<string, Hex>>([{'name()': text}, {'name()': word}, {'NAME()': text}])(
  'reads the name of early tokens too: %o',
  async results => {
    expect(await getTokenName(ADDRESS, contractWith(results))).toBe('Maker')
  },
)

it('reads the decimals under either name, and fails when there are none', async () => {
  expect(await geTokenDecimals(ADDRESS, contractWith({'decimals()': eighteen}))).toBe(18)
  expect(await geTokenDecimals(ADDRESS, contractWith({'DECIMALS()': eighteen}))).toBe(18)
  await expect(geTokenDecimals(ADDRESS, contractWith({}))).rejects.toThrow('reverted')
})
