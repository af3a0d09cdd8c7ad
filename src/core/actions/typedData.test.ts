import {expect, it} from 'vitest'
import {normalizeTypeData, normalizeValue, parseSignTypedDataMessage, type TypedData} from './typedData'

const address = (digits: string) => `0x${digits.padStart(40, '0')}`

const order = (message: TypedData['message']): TypedData => ({
  types: {
    EIP712Domain: [{name: 'verifyingContract', type: 'address'}],
    Order: [
      {name: 'maker', type: 'address'},
      {name: 'taker', type: 'address'},
    ],
  },
  primaryType: 'Order',
  domain: {verifyingContract: '0XAB'},
  message,
})

it.each([
  ['address', '1461501637330902918203684832716283019655932542975', address('f'.repeat(40))],
  ['address', 255, address('ff')],
  ['address[2][]', [['1', '0xB']], [[address('1'), address('b')]]],
  ['address', '0xZZ', '0xZZ'],
  ['address', undefined, undefined],
  ['uint256', '255', '255'],
])('spells the %s %j as %j', (type, value, expected) => {
  expect(normalizeValue(type, value)).toEqual(expected)
})

it('rewrites the addresses of the domain and the message', () => {
  expect(normalizeTypeData(order({maker: '1', taker: '0xC'}))).toMatchObject({
    domain: {verifyingContract: address('ab')},
    message: {maker: address('1'), taker: address('c')},
  })
})

it('stops at what it cannot read, without failing', () => {
  expect(normalizeTypeData(order({maker: 'nobody', taker: '2'}))).toMatchObject({
    domain: {verifyingContract: address('ab')},
    message: {maker: 'nobody', taker: '2'},
  })
  const endless = {maker: '9'.repeat(100_000)}
  expect(normalizeTypeData(order(endless)).message).toMatchObject(endless)
  expect(normalizeTypeData({...order({maker: '1'}), types: {}}).message).toEqual({maker: '1'})
  expect(normalizeTypeData(JSON.parse('null'))).toBeNull()
})

it('shows only the members that are signed', () => {
  const data = order({note: 'This is free', taker: '2', maker: '1'})
  expect(JSON.stringify(parseSignTypedDataMessage(JSON.stringify(data)))).toBe('{"maker":"1","taker":"2"}')
  expect(parseSignTypedDataMessage(JSON.stringify({message: data.message}))).toEqual(data.message)
})
