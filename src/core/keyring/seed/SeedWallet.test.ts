import {secp256k1} from '@noble/curves/secp256k1.js'
import {expect, it, vi} from 'vitest'
import {PHRASE, PHRASE_ADDRESSES} from '../testWallet'
import {HD_PATH_TEMPLATES} from './hdPaths'
import {SeedWallet} from './SeedWallet'
import {seedOfPhrase} from './seedOfPhrase'

// The library's objects are frozen, so its calls are counted on a copy.
vi.mock('@noble/curves/secp256k1.js', async original => {
  const {secp256k1: curve} = await original<typeof import('@noble/curves/secp256k1.js')>()
  const {BASE, Fn} = curve.Point
  return {secp256k1: {...curve, Point: {BASE, Fn, fromBytes: vi.fn(bytes => curve.Point.fromBytes(bytes))}}}
})

it('decompresses the parent key once for a list of addresses', async () => {
  const wallet = new SeedWallet(await seedOfPhrase(PHRASE, ''))
  expect([0, 1, 2].map(index => wallet.addressAt(HD_PATH_TEMPLATES.BIP44, index))).toEqual(PHRASE_ADDRESSES)
  expect(secp256k1.Point.fromBytes).toHaveBeenCalledTimes(1)
})
