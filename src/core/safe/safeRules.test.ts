/*
 * Checks rules that need neither network nor keys, on small tables of made-up input: the form of
 * signatures and domains, the order of owners, nonces, messages and chain tabs, and the texts of
 * the queue. The inputs are listed out of order, so that a result in the right order can't come
 * about by chance. Only the tab test fills the chain store.
 */
import {stringToHex} from 'viem'
import {expect, it} from 'vitest'
import type {ParsedTx} from '@/core/foundation/api/records/transactions'
import {updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {readText, readTypedData} from '@/core/signing/message/readMessage'
import {t} from '@/i18n'
import {generateTypedData} from './client/safeHashes'
import type {SafeTransactionRecord} from './client/safeRecords'
import {executorsFor, ownerRows} from './owners'
import {ageText} from './queue/ageText'
import {describeQueuedTx} from './queue/describeQueuedTx'
import {getTabs} from './queue/getTabs'
import {adjustV} from './signatures'
import {safeMessageOfRequest} from './signing/safeMessageOfRequest'
import {readTypedNonce, recommendedNonce, replaceOptions} from './signing/safeNonce'

const {PRIVATE_KEY, MNEMONIC, WATCH, GNOSIS, HARDWARE} = KEYRING_CLASS
const held = (address: string, type: string) => ({address, type, brandName: type})

it("brings a device's v into the form of a Safe, and refuses what is no signature", () => {
  // 64 bytes for r and s, followed by v. A v of 0 or 1 becomes 27 or 28 (1b, 1c), and those stay
  // as they are. Another value, a missing v or one byte too many has to throw.
  const signature = (v: string) => `0x${'ab'.repeat(64)}${v}`
  const adjusted = ['00', '01', '1b', '1c'].map(v => adjustV('eth_signTypedData', signature(v)))
  expect(adjusted).toEqual(['1b', '1c', '1b', '1c'].map(signature))
  for (const v of ['25', '', '001b']) expect(() => adjustV('eth_signTypedData', signature(v))).toThrow()
})

it('leaves the chain out of the domain before 1.3.0', () => {
  // Safe contracts have the chain in their domain since 1.3.0. A chain id in the domain of an
  // older one would give a hash that the contract doesn't compute.
  const safe = {safeAddress: `0x${'11'.repeat(20)}`, chainId: 56}
  expect(generateTypedData({...safe, safeVersion: '1.1.1'}, 'hi').domain).not.toHaveProperty('chainId')
  expect(generateTypedData({...safe, safeVersion: '1.3.0'}, 'hi').domain).toHaveProperty('chainId', 56)
})

it('offers each owner as the account that can sign, those of the wallet first', () => {
  // Both owners appear first as a watched address, which can't sign, and must still get the
  // account that can. Addresses match in either letter case; an owner missing from the wallet
  // keeps its row without an account, and 0xd is no owner.
  const accounts = [held('0xb', WATCH), held('0xa', WATCH), held('0xa', HARDWARE.KEYSTONE), held('0xb', PRIVATE_KEY)]
  const rows = ownerRows(['0xC', '0xA', '0xB'], [...accounts, held('0xd', MNEMONIC)])
  expect(rows.map(({address, account}) => [address, account?.type])).toEqual([
    ['0xb', PRIVATE_KEY],
    ['0xa', HARDWARE.KEYSTONE],
    ['0xC', undefined],
  ])
})

it('lets owners execute first, and no Safe', () => {
  // 0xb is an owner but a Safe itself, so it is left out. 0xc precedes the watched 0xa although it
  // comes later in both lists, and 0xd, no owner, is last.
  const accounts = [held('0xd', MNEMONIC), held('0xa', WATCH), held('0xb', GNOSIS), held('0xc', PRIVATE_KEY)]
  expect(executorsFor(['0xA', '0xB', '0xC'], accounts).map(({address}) => address)).toEqual(['0xc', '0xa', '0xd'])
})

it('gives a new transaction the first nonce that is not queued', () => {
  // Nonces come as text or number, so '5' and 5 are the same. From 5 on, 5 and 6 are taken, which
  // gives 7. The options hold one record for each nonce, the first listed, by number and not as
  // text: 5, 6, 1007.
  const pending = ['1007', '6', '5', 5].map((nonce, index) => ({nonce, to: `0x${index}`}) as SafeTransactionRecord)
  expect([recommendedNonce(5, pending), recommendedNonce(12, [])]).toEqual([7, 12])
  expect(replaceOptions(pending).map(({to}) => to)).toEqual(['0x2', '0x1', '0x0'])
  // An empty field counts as 0, and digits of another script are read as digits.
  expect(['', ' 12 ', '١٢', 'x', '-1', '1.5'].map(readTypedNonce)).toEqual([0, 12, 12, undefined, undefined, undefined])
})

it('takes a message as the page sent it, and none that would be signed as another', () => {
  const ofText = (raw: string) => {
    const message = readText({data: [raw]})
    return message && safeMessageOfRequest(message, {data: [raw]})
  }
  // The character that reverses the writing direction has to stay: without it, another text would
  // be signed than the page sent.
  expect(ofText(stringToHex('pay \u202e900'))).toBe('pay \u202e900')
  expect(ofText('0xno hex')).toBe('0xno hex')
  // These 32 bytes are no valid UTF-8. Turned into text they would become another message, so none
  // is given.
  expect(ofText(`0x${'ff'.repeat(32)}`)).toBeUndefined()

  const legacy = {method: 'eth_signTypedData', data: [[{type: 'string', name: 'a', value: 'b'}], '0x1']}
  expect(safeMessageOfRequest(readTypedData(legacy), legacy)).toBeUndefined()
})

it('puts the fullest chain first, then the one with the newest record, and drops an unknown one', () => {
  updateChainStore({mainnetList: [CHAINS.ETH, CHAINS.BSC, CHAINS.POLYGON]})
  // Both chains hold one record, so the newer date puts 137 first. Chain 1 has no result and
  // follows, and 999999 isn't in the store.
  const results = [
    {networkId: '56', items: ['2026-01-01'], hasFailed: false},
    {networkId: '137', items: ['2026-02-01'], hasFailed: false},
  ]
  const tabs = getTabs(['1', '56', '999999', '137'], {total: 2, results}, date => date)
  expect(tabs.map(({chain}) => chain.id)).toEqual([137, 56, 1])
})

// Part of a minute counts as 1, full hours drop the minutes, and from 24 hours on the date is
// shown. An age below zero, as from a clock that is behind, reads as 1 minute.
it.each([
  [0.3, '1 min ago'],
  [65, '1 hour 5 min ago'],
  [120, '2 hour ago'],
  [24 * 60, '2026/03/04'],
  [-300, '1 min ago'],
])('tells an age of %s minutes as "%s"', (minutes, text) => {
  const date = '2026-03-04T12:00:00'
  expect(ageText(date, t, Date.parse(date) + minutes * 60_000)).toBe(text)
})

// The border is 10^9 tokens: one less is still written out in full.
it.each([
  [999_999_999, 'Approve 999,999,999 PUSD for Unknown protocol'],
  [1_000_000_000, 'Approve unlimited PUSD for Unknown protocol'],
])('describes an approval of %s tokens', (amount, text) => {
  const parsed = {action: {type: 'approve_token', data: {spender: '0x1', token: {amount, symbol: 'PUSD'}}}} as ParsedTx
  expect(describeQueuedTx(parsed, null, t)).toBe(text)
})
