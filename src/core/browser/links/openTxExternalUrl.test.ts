/*
 * Checks which explorer page opens for a transaction or an address, and that unusable links open
 * nothing.
 */
import {expect, it} from 'vitest'
import {openedUrls} from '@/platform/links'
import {openTxExternalUrl} from './openTxExternalUrl'

// A link without _s_ counts as the explorer's home page and gets /tx/_s_ added; for an address, tx
// is expected to become address.
it.each([
  ['https://scan.test/transaction/_s_', {txHash: '0x1', address: '0xa'}, 'https://scan.test/transaction/0x1'],
  ['https://scan.test/tx/_s_', {address: '0xa'}, 'https://scan.test/address/0xa'],
  ['https://scan.test', {txHash: '0x1'}, 'https://scan.test/tx/0x1'],
  ['https://scan.test/', {address: '0xb'}, 'https://scan.test/address/0xb'],
])('%s with %j', async (scanLink, page, url) => {
  await openTxExternalUrl({chain: {scanLink}, ...page}).openPromise
  expect(openedUrls().at(-1)).toBe(url)
})

it.each([{scanLink: ''}, {scanLink: 'tel:1#_s_'}, 'no such chain'])('opens nothing for %j', chain => {
  expect(openTxExternalUrl({chain, txHash: '0x1'})).toEqual({canOpen: false, openPromise: null})
})
