import {expect, it} from 'vitest'
import {readText, readTypedData} from './readMessage'

it.each([
  {raw: '0x6869', shown: 'hi'},
  {raw: '0xff00', shown: '0xff00'},
  {raw: '0xa6869', shown: '\nhi'},
  {raw: '0x6869 is my name', shown: '0x6869 is my name'},
  {raw: 'Pay \u202e900', shown: 'Pay \\u202e900'},
  {raw: 12, shown: undefined},
])('shows the text $raw as it is signed', ({raw, shown}) => {
  expect(readText({data: [raw]})?.shown).toBe(shown)
})

it('checks an address that was written as a number, and shows only what is signed', () => {
  const json = JSON.stringify({
    types: {
      EIP712Domain: [{name: 'chainId', type: 'uint256'}],
      Permit: [
        {name: 'spender', type: 'address'},
        {name: 'details', type: 'Details[]'},
      ],
      Details: [{name: 'amount', type: 'uint160'}],
    },
    primaryType: 'Permit',
    domain: {chainId: '0x38'},
    message: {spender: '255', note: 'This is harmless', details: [{amount: '0xff', note: 'Only for today'}]},
  })
  const message = readTypedData({method: 'eth_signTypedData_v4', data: ['0x1', json]})
  expect(message).toMatchObject({signTextMethod: 'ethSignTypedDataV4', chain: {id: 56}})
  const spender = `0x${'ff'.padStart(40, '0')}`
  expect(message.typedData?.message.spender).toBe(spender)
  expect(JSON.parse(message.shown)).toEqual({spender, details: [{amount: '255'}]})
})

it('shows the domain where that alone is signed', () => {
  const typedData = {types: {}, primaryType: 'EIP712Domain', domain: {name: 'Shop'}, message: {note: 'Harmless'}}
  const {shown} = readTypedData({method: 'eth_signTypedData_v4', data: ['0x1', JSON.stringify(typedData)]})
  expect(JSON.parse(shown)).toEqual({name: 'Shop'})
})

it.each([
  {types: {}, domain: {chainId: 56}, chain: {id: 56}},
  {types: {EIP712Domain: []}, domain: {chainId: 56}, chain: undefined},
  {types: {EIP712Domain: {}}, domain: {chainId: 56}, chain: undefined},
])('of the domain $domain with $types takes the chain $chain', ({types, domain, chain}) => {
  const json = JSON.stringify({types, domain})
  const message = readTypedData({method: 'eth_signTypedData_v4', data: ['0x1', json]})
  expect(message.chain).toEqual(chain && expect.objectContaining(chain))
})

it('hides no legacy field behind another of the same name', () => {
  const show = (fields: unknown) => readTypedData({method: 'eth_signTypedData', data: [fields, '0x1']}).shown
  const amount = (value: number) => ({type: 'uint256', name: 'amount', value})
  expect(JSON.parse(show([amount(1)]))).toEqual({amount: 1})
  expect(show([amount(9000), amount(1)])).toContain('9000')
  expect(show([null])).toBe('')
})
