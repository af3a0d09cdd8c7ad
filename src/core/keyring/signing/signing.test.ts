import {serializeTransaction} from 'viem'
import {privateKeyToAccount} from 'viem/accounts'
import {bytesToHex} from 'viem/utils'
import {describe, expect, it} from 'vitest'
import type {UnsignedTransaction} from '../Keyring'
import {SimpleKeyring} from '../kinds/SimpleKeyring'
import {OTHER_KEY, PHRASE_ADDRESSES, PRIVATE_KEY} from '../testWallet'
import {completeTypedData, typedDataHash} from './typedDataHash'

const [ADDRESS = ''] = PHRASE_ADDRESSES
const keyring = new SimpleKeyring([OTHER_KEY, PRIVATE_KEY])
const reference = privateKeyToAccount(`0x${PRIVATE_KEY}`)

const TO = '0x70997970C51812dc3A010C7d01b50e0d17dc79C8'
const legacy = {
  chainId: 137,
  nonce: '0x5',
  gasLimit: '0x5208',
  gasPrice: '0x3b9aca00',
  to: TO,
  value: '0x1',
  data: '0x12',
}
const eip1559 = {chainId: 1, nonce: 0, gasLimit: 21000, maxFeePerGas: '0x2', maxPriorityFeePerGas: '0x1', value: 5n}

const TYPED_DATA = {
  types: {
    EIP712Domain: [
      {name: 'name', type: 'string'},
      {name: 'chainId', type: 'uint256'},
    ],
    Mail: [
      {name: 'to', type: 'address[]'},
      {name: 'text', type: 'string'},
    ],
  },
  primaryType: 'Mail',
  domain: {name: 'Mail', chainId: 1n},
  message: {to: [TO], text: 'Hello'},
} as const

describe('transactions', () => {
  it('are signed for their chain', async () => {
    const {r, s, v} = await keyring.signTransaction(ADDRESS, legacy)
    const fields = {
      chainId: 137,
      nonce: 5,
      gas: 21000n,
      gasPrice: 1000000000n,
      to: TO,
      value: 1n,
      data: '0x12',
    } as const
    expect(serializeTransaction({...fields, type: 'legacy'}, {r: hex(r), s: hex(s), v})).toBe(
      await reference.signTransaction({...fields, type: 'legacy'}),
    )
  })

  it('with both fees follow EIP-1559', async () => {
    const {r, s, v} = await keyring.signTransaction(ADDRESS, eip1559)
    const fields = {chainId: 1, nonce: 0, gas: 21000n, maxFeePerGas: 2n, maxPriorityFeePerGas: 1n, value: 5n} as const
    expect(serializeTransaction({...fields, type: 'eip1559'}, {r: hex(r), s: hex(s), yParity: Number(v)})).toBe(
      await reference.signTransaction({...fields, type: 'eip1559'}),
    )
  })

  it.each(['chainId', 'nonce', 'gasLimit', 'gasPrice'])('are refused without %s', async field => {
    const transaction: UnsignedTransaction = {...legacy, [field]: undefined}
    await expect(keyring.signTransaction(ADDRESS, transaction)).rejects.toThrow('missing')
  })
})

describe('messages', () => {
  it('are signed as every other wallet signs them', async () => {
    expect(await keyring.signPersonalMessage(ADDRESS, '0x1234')).toBe(
      await reference.signMessage({message: {raw: '0x1234'}}),
    )
    expect(await keyring.signTypedData(ADDRESS, TYPED_DATA, {version: 'V4'})).toBe(
      await reference.signTypedData(TYPED_DATA),
    )
    const hash = `0x${'12'.repeat(32)}` as const
    expect(await keyring.signMessage(ADDRESS, hash)).toBe(await reference.sign({hash}))
  })

  it('of typed data are signed whatever the capitals of an address, which count in a text', async () => {
    const misspelt = TO.replace('C', 'c')
    const written = (address: string) => ({
      ...TYPED_DATA,
      types: {...TYPED_DATA.types, EIP712Domain: [{name: 'verifyingContract', type: 'address'}]},
      domain: {verifyingContract: address},
      message: {to: [address], text: misspelt},
    })
    expect(await keyring.signTypedData(ADDRESS, written(misspelt), {version: 'V4'})).toBe(
      await reference.signTypedData(written(TO) as unknown as typeof TYPED_DATA),
    )
    // What a device is given.
    expect(completeTypedData(written(misspelt)).message).toEqual({to: [TO.toLowerCase()], text: misspelt})
    const field = (value: string) => [{type: 'address', name: 'to', value}]
    expect(typedDataHash(field(misspelt), 'V1')).toEqual(typedDataHash(field(TO), 'V1'))
  })

  it('of typed data keep the word of older contracts, whose types say "uint"', () => {
    const types = {EIP712Domain: [], Delegation: [{name: 'nonce', type: 'uint'}]}
    const data = {types, primaryType: 'Delegation', domain: {}, message: {nonce: 5}}
    expect(bytesToHex(typedDataHash(data, 'V4'))).toBe(
      '0x6579cc1afa7cbf0b3bd25aed6bf43374130c461b5bdedc3ca100cd5ddab6671c',
    )
  })

  it('of the first typed form match a published signature', async () => {
    const key = '4af1bceebf7f3634ec3cff8a2c38e51178d5d4ce585c52d6043e5e2cc3418bb0'
    const fields = [{type: 'string', name: 'message', value: 'Hi, Alice!'}]
    const signer = new SimpleKeyring([key])
    expect(await signer.signTypedData('0x29c76e6ad8f28bb1004902578fb108c507be341b', fields, {version: 'V1'})).toBe(
      '0x49e75d475d767de7fcc67f521e0d86590723d872e6111e51c393e8c1e2f21d032dfaf5833af158915f035db6af4f37bf2d5d29781cd81f28a44c5cb4b9d241531b',
    )
  })

  const twice = (type: string) => ['a', 'a'].map(name => ({name, type}))
  it.each([
    {
      what: 'fields that stand twice, in one another',
      types: {Root: twice('Leaf'), Leaf: twice('bool')},
      root: {a: {a: true}},
    },
    {what: 'a text in place of a record', types: {Root: [{name: '0', type: 'Root'}]}, root: 'a'},
    {what: 'what each record inherits', types: {Root: [{name: 'constructor', type: 'Leaf'}], Leaf: []}, root: {}},
    {what: 'a number without end', types: {Root: [{name: 'a', type: 'uint8[]'}]}, root: {a: [`0x${'0'.repeat(2000)}`]}},
    {what: 'fields left out', types: {Root: [{name: 'a', type: 'bool'}]}, root: {}},
    {what: 'lists in lists without end', types: {Root: [{name: 'a', type: `bool${'[]'.repeat(600)}`}]}, root: {a: []}},
    {
      what: 'types without end',
      types: {Root: [], Other: Array.from({length: 1000}, (_, name) => ({name, type: 'bool'}))},
      root: {},
    },
  ])('do not keep the app busy with $what', ({types, root}) => {
    const data = {types: {Main: [{name: 'root', type: 'Root'}], ...types}, primaryType: 'Main', message: {root}}
    expect(() => typedDataHash(data, 'V4')).toThrow(/^The .*typed data/)
  })

  it('are refused when their form is another', async () => {
    await expect(keyring.signTypedData(ADDRESS, TYPED_DATA, {version: 'V3'})).rejects.toThrow('V4')
    await expect(keyring.signTypedData(ADDRESS, TYPED_DATA)).rejects.toThrow('list of fields')
    await expect(keyring.signMessage(ADDRESS, '0x12')).rejects.toThrow('32 bytes')
    await expect(keyring.signPersonalMessage(TO.replace('7', '8'), '0x12')).rejects.toThrow('not found')
  })
})

const hex = (value: bigint) => `0x${value.toString(16).padStart(64, '0')}` as const
