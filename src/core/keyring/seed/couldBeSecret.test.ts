/*
 * Pins down which texts count as a seed phrase or private key, and which stay ordinary searches.
 */
import {expect, it} from 'vitest'
import {PHRASE, PRIVATE_KEY} from '../testWallet'
import {couldBeSecret, secretIn} from './couldBeSecret'

/**
 * Has the form of a transaction hash but the digits of the key, so only the surrounding text can
 * tell them apart.
 */
const TX = `0x${PRIVATE_KEY}`

// Five phrase words are enough, whatever separates them, and so are 41 hex digits, one more than
// an address has.
it.each([
  'legal winner thank year wave',
  'legal winner thank year wa',
  'my words: Legal, Winner,\nthank;year-wave',
  'legal.winner.thank.year.wave',
  '1.legal 2.winner 3.thank 4.year 5.wave',
  'https://legal/winner/thank/year/wave',
  'duckling enlarge academic academic agency',
  PRIVATE_KEY,
  ` "${TX}" `,
  PRIVATE_KEY.slice(0, 41),
  `1.${PRIVATE_KEY}/`,
  `${PRIVATE_KEY.slice(0, 32)}\n${PRIVATE_KEY.slice(32)}`,
  `${PRIVATE_KEY.slice(0, 32)}\u200b${PRIVATE_KEY.slice(32)}`,
  'le\u00adgal win\u00adner thank year wave',
])('takes "%s" for a secret', text => expect(couldBeSecret(text)).toBe(true))

// Four phrase words still pass, as do addresses and hashes inside an explorer link.
it.each([
  '',
  'best swap on base',
  'how to buy a token with a credit card',
  'legal winner thank year',
  'uniswap.example/swap?chain=base',
  TX.slice(0, 42),
  `${TX.slice(0, 42)} ${TX.slice(0, 42)} balance 2026`,
  `explorer.example/tx/${TX}`,
  `https://explorer.example/tx/${TX}#eventlog`,
])('lets "%s" be searched for', text => expect(couldBeSecret(text)).toBe(false))

it.each([
  [`Ferno lost my wallet, the phrase is: ${PHRASE}. Please help`, 'SeedPhrase'],
  [`my key:${PRIVATE_KEY}.`, 'PrivateKey'],
  [`When you have time just fix this: ${TX} is still pending`, undefined],
])('finds in "%s" a secret: %s', (text, secret) => expect(secretIn(text)).toBe(secret))
