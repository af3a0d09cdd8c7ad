// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {PHRASE, PRIVATE_KEY} from '@/core/keyring/testWallet'
import {useAddressEntry} from './useAddressEntry'

const ALICE = '0xa11ce00000000000000000000000000000000001'
const OTHER = '0xb0b0000000000000000000000000000000000002'
const INVALID_ADDRESS = "The address you're are trying to import is invalid"

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/** The look-up takes 100 ms and knows one name. */
function openField(options: Parameters<typeof useAddressEntry>[0] = {}) {
  const lookUp = vi.spyOn(openapi, 'getEnsAddressByName').mockImplementation(async name => {
    await sleep(100)
    if (name === 'down.eth') throw new Error('offline')
    return (
      {
        'alice.eth': {addr: ALICE, name},
        'odd.eth': {addr: '0x12', name},
        'unset.eth': {addr: `0x${'0'.repeat(40)}`, name},
      }[name] ?? {}
    )
  })
  const {result, client} = renderQuery(useAddressEntry, options)
  async function enter(text: string, wait = 1000) {
    act(() => result.current.setText(text))
    await pass(wait)
  }
  const confirm = () => act(async () => result.current.confirm())
  return {result, client, lookUp, enter, confirm}
}

it('looks up only the name at which the typing stops, and confirms its address', async () => {
  const {result, lookUp, enter, confirm} = openField()
  await enter('alice.et', 400)
  await enter('alice.eth', 0)
  expect(await confirm()).toBeUndefined()
  expect(result.current.error).toBe(INVALID_ADDRESS)
  await pass(1000)
  expect(lookUp.mock.calls).toEqual([['alice.eth']])
  expect(result.current.error).toBeUndefined()
  expect(await confirm()).toBe(ALICE)
})

it.each([
  {when: 'on its way', wait: 550},
  {when: 'there', wait: 1000},
])('forgets the address of a name when the text changes and the answer is $when', async ({wait}) => {
  const {result, enter, confirm} = openField()
  await enter('alice.eth', wait)
  await enter('alice.ethx', 200)
  expect(await confirm()).toBeUndefined()
  await enter('alice.eth', wait)
  await enter(OTHER)
  expect(result.current.offered).toBeUndefined()
  expect(await confirm()).toBe(OTHER)
})

it.each([
  `\u200e${OTHER}\u200b`,
  `${OTHER.slice(0, 20)}\n${OTHER.slice(20)}`,
  `ethereum:${OTHER}`,
  `ethereum:${OTHER}@1`,
])('finds the address in %j', async text => {
  const {result, enter} = openField()
  await enter(text)
  expect(result.current.text).toBe(OTHER)
})

it.each([
  {what: 'a link that calls a contract', text: `ethereum:${OTHER}@1/transfer?address=${ALICE}&uint256=1`},
  {what: 'an older one', text: `ethereum:${OTHER}?function=transfer(address ${ALICE}, uint 1)`},
  {what: 'an address that was read from right to left', text: `0x\u202e${OTHER.slice(2)}`},
  {what: 'one whose digits have shown in another order', text: `${OTHER.slice(0, 8)}\u200f${OTHER.slice(8)}`},
])('finds no address in $what', async ({text}) => {
  const {enter, confirm} = openField()
  await enter(text)
  expect(await confirm()).toBeUndefined()
})

it('looks up a name whose parts are words of seed phrases', async () => {
  const {lookUp, enter} = openField()
  await enter('pay.wallet.eth')
  expect(lookUp).toHaveBeenCalledWith('pay.wallet.eth')
})

it('can require that the address is taken into the field, and names it only as long as it stands there', async () => {
  const {result, enter, confirm} = openField({confirmsName: false})
  await enter('alice.eth')
  expect(await confirm()).toBeUndefined()
  act(() => result.current.takeOffered())
  expect(result.current).toMatchObject({text: ALICE, takenName: 'alice.eth', error: undefined})
  await enter(OTHER)
  expect(result.current.takenName).toBeUndefined()
})

it.each([
  {text: 'nobody.eth', error: INVALID_ADDRESS},
  {text: 'odd.eth', error: INVALID_ADDRESS},
  {text: 'unset.eth', error: INVALID_ADDRESS},
  {text: ' ', error: INVALID_ADDRESS},
  {text: 'down.eth', error: expect.stringMatching(/^Failed to load/)},
])('refuses "$text"', async ({text, error}) => {
  const {result, enter} = openField()
  await enter(text)
  expect(result.current).toMatchObject({error, offered: undefined})
})

it.each([
  'test',
  '1.test',
  PHRASE,
  'test,test',
  'test.test.te',
  `0x${PRIVATE_KEY}\n`,
  PRIVATE_KEY.slice(0, 30),
  `"${PRIVATE_KEY}"`,
])('keeps %s from the server and from the cache', async secret => {
  const {result, client, lookUp, enter} = openField()
  await enter(secret)
  expect(result.current.error).toBe(INVALID_ADDRESS)
  expect(lookUp).not.toHaveBeenCalled()
  expect(JSON.stringify(client.getQueriesData({}))).not.toMatch(/test|ac0974/)
})
