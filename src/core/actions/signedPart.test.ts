import {expect, it} from 'vitest'
import {typedDataHash} from '@/core/keyring/signing/typedDataHash'
import {signedPartOf} from './signedPart'
import type {TypedData} from './typedData'

const ADDRESS = `0x${'ab'.repeat(20)}`
const TYPES = {
  Batch: [
    {name: 'details', type: 'Details[]'},
    {name: 'deadline', type: 'uint256'},
  ],
  Details: [
    {name: 'token', type: 'address'},
    {name: 'amount', type: 'uint160'},
  ],
}

const batch = (details: object): TypedData => ({
  types: TYPES,
  primaryType: 'Batch',
  domain: {chainId: 1, verifyingContract: ADDRESS},
  message: {details: [{token: ADDRESS, ...details}], deadline: 7},
})

it.each([
  [['15'], '15'],
  ['0o17', '15'],
  [' 0xf\n', '15'],
  [true, '1'],
  [2 ** 70, '1180591620717411303424'],
])('spells the amount %j as the %s that is signed', (amount, plain) => {
  const data = batch({amount})
  expect(signedPartOf(data).message).toEqual(batch({amount: plain}).message)
  expect(typedDataHash(signedPartOf(data), 'V4')).toEqual(typedDataHash(data, 'V4'))
})

it('is not led to give up on an amount by what a page puts in front of it', () => {
  const zeros = '0'.repeat(300)
  for (const [padded, amount] of [
    [`0x${zeros}f`, '15'],
    [` ${zeros}15`, '15'],
    [`+${zeros}15`, '15'],
    [`${' '.repeat(300)}0x0`, '0'],
  ]) {
    expect(signedPartOf(batch({amount: padded})).message).toEqual(batch({amount}).message)
    expect(typedDataHash(batch({amount: padded}), 'V4')).toEqual(typedDataHash(batch({amount}), 'V4'))
  }
})

it('spells an address without capitals, of which the signer takes also a wrong checksum', () => {
  const data = batch({token: `0X${'aB'.repeat(20)}`, amount: 5})
  expect(signedPartOf(data)).toMatchObject(batch({amount: 5}))
  expect(typedDataHash(data, 'V4')).toEqual(typedDataHash(batch({amount: 5}), 'V4'))
})

it.each([
  ['bytes', '0x095EA7B3', '0x095ea7b3'],
  ['bytes', '0x95ea7b3', '0x095ea7b3'],
  ['bytes', 'a\n', '0x610a'],
  ['bytes4', '0x95EA7B3', '0x095ea7b3'],
  ['bytes32', '0'.repeat(32), `0x${'0'.repeat(64)}`],
])('spells the %s %j inside a message as the %s that is signed', (type, data, plain) => {
  const wrapped = (data: string): TypedData => ({
    types: {Call: [{name: 'data', type}]},
    primaryType: 'Call',
    message: {data},
  })
  expect(signedPartOf(wrapped(data)).message).toEqual({data: plain})
  expect(typedDataHash(wrapped(data), 'V4')).toEqual(typedDataHash(wrapped(plain), 'V4'))
})

it('gives up on a number that no contract takes, and that would take minutes to spell', () => {
  expect(() => signedPartOf(batch({amount: `0x${'f'.repeat(100_000)}`}))).toThrow('too long')
})

it('leaves out whatever the signature does not cover', () => {
  const honest = batch({amount: 5})
  const padded = batch({amount: 5, value: 0})
  padded.types = {...TYPES, Decoy: []}
  padded.domain = {...padded.domain, note: 'free'}
  padded.message.spender = ADDRESS
  expect(signedPartOf(padded)).toEqual({...honest, types: {...TYPES, EIP712Domain: expect.any(Array)}})
})

it('reads a domain that is signed alone, whatever message comes with it', () => {
  const data = {...batch({amount: 5}), primaryType: 'EIP712Domain'}
  expect(signedPartOf(data)).toMatchObject({domain: data.domain, message: {}})
  expect(typedDataHash(signedPartOf(data), 'V4')).toEqual(typedDataHash(data, 'V4'))
})
