/*
 * Encodes router calls with viem and checks what decodeCalldata makes of them. Each builder gives
 * call a selector, a name, abbreviated types and the values that matter by position; fill supplies
 * the rest, and the result goes through decode. Fillers differ from the values in DECODED, so a
 * reader that picks a neighbouring field fails the comparison. The later tests cover the chains'
 * own coins, results of null and thrown errors.
 */
import {
  type AbiParameter,
  concat,
  encodeAbiParameters,
  getAddress,
  type Hex,
  parseAbiParameters,
  toFunctionSelector,
  zeroAddress,
} from 'viem'
import {expect, it} from 'vitest'
import {DEX_ENUM, type DexId} from '@/core/trade/dexes'
import {decodeCalldata} from './decodeCalldata'

const SENDER = '0x1000000000000000000000000000000000000001'
const PAY = '0x2000000000000000000000000000000000000002'
const BUY = '0x3000000000000000000000000000000000000003'
const TO = '0x4000000000000000000000000000000000000004'
const OTHER = '0x5000000000000000000000000000000000000005'
/**
 * In checksum form, because viem decodes addresses to that form and one case expects this address
 * back unchanged. The addresses above have no hex letters, so their spelling cannot differ.
 */
const COIN = getAddress(`0x${'e'.repeat(40)}`)
const [AMOUNT, MINIMUM] = [1000n, 900n]
const DECODED = {
  fromToken: PAY,
  fromTokenAmount: '1000',
  toToken: BUY,
  minReceiveToTokenAmount: '900',
  toTokenReceiver: TO,
}

// The signatures and selectors are the makers' own, written apart from the ABIs under test.
const KYBER = '(a,a,a[],u[],a[],u[],a,u,u,u,b)'
const PATH = '(a,u,(a,u,u,(u,a,u,b,u)[])[])[]'
const SHORT: Record<string, string> = {a: 'address', u: 'uint256', b: 'bytes'}

/** Values by their position, counted from 1. Whatever is not given gets a value that no assertion expects. */
type Fields = Record<number, unknown>

function call(selector: Hex, name: string, shortTypes: string, args: Fields): Hex {
  // The word boundaries limit this to letters that stand alone: 'a,u[]' becomes
  // 'address,uint256[]', while uint32 and bytes16 stay as written.
  const types = shortTypes.replace(/\b[aub]\b/g, letter => SHORT[letter] ?? letter)
  // Ties the abbreviated types to the selector. A wrong type or order fails here, before it can
  // look like an error of the decoder.
  expect(toFunctionSelector(`${name}(${types})`)).toBe(selector)
  const parameters: readonly AbiParameter[] = parseAbiParameters(types)
  return concat([selector, encodeAbiParameters(parameters, fill(parameters, args))])
}

/**
 * Walks the parameters and descends into tuples, so nested values are given by nested positions:
 * {1: {4: kyber}} fills the fourth field of the first argument.
 */
function fill(parameters: readonly AbiParameter[], fields: Fields = {}): unknown[] {
  return parameters.map((parameter, index) => {
    const {type} = parameter
    const given = fields[index + 1]
    // Object(undefined) is an empty object, so a tuple that is not given is still filled. A list
    // of tuples has the type 'tuple[]' and does not come here; its items must be written out in
    // full, as in hops.
    if ('components' in parameter && type === 'tuple') return fill(parameter.components, Object(given))
    if (given !== undefined) return given
    // Must come before the test for bytes, since 'bytes[]' starts with that word too.
    if (type.endsWith('[]')) return []
    // The digits after 'bytes' give the length: bytes16 becomes 16 zero bytes, and plain bytes,
    // with no digits, becomes '0x'.
    if (type.startsWith('bytes')) return `0x${'00'.repeat(Number(type.slice(5)))}`
    return type === 'address' ? OTHER : 7n
  })
}

/**
 * Fits 1inch and OpenOcean, whose structs begin with the same six fields. Position 3, the source
 * receiver, is left to the filler so that it cannot pass for the receiver at 4.
 */
const description = {1: PAY, 2: BUY, 4: TO, 5: AMOUNT, 6: MINIMUM}
const kyber = {1: PAY, 2: BUY, 7: TO, 8: AMOUNT, 9: MINIMUM}
const v6 = {1: PAY, 2: BUY, 3: AMOUNT, 4: MINIMUM, 7: TO}
/**
 * Names no token to receive. The decoder has to take that from the last hop of the path.
 */
const sell = {1: PAY, 2: AMOUNT, 3: MINIMUM, 5: TO}
/**
 * The first hop leads to OTHER, so reading it instead of the last one gives the wrong token.
 */
const hops = [
  [OTHER, 0n, []],
  [BUY, 0n, []],
]

const oneInch = (fields: Fields = {}) =>
  call('0x07ed2379', 'swap', 'a,(a,a,a,a,u,u,u),b', {2: {...description, ...fields}})
const openOcean = (fields: Fields = {}) =>
  call('0x90411a32', 'swap', 'a,(a,a,a,a,u,u,u,u,a,b),(u,u,u,b)[]', {2: {...description, ...fields}})
const multiSwap = (path: unknown[]) =>
  call('0xa94e78ef', 'multiSwap', `(a,u,u,u,a,${PATH},a,u,b,u,bytes16)`, {1: {...sell, 6: path}})
const onUniswap = (selector: Hex, version: string) =>
  call(selector, `swapExactAmountInOnUniswap${version}`, '(a,a,u,u,u,bytes32,a,b),u,b', {1: v6})
/**
 * The path is packed without padding: three addresses of 20 bytes and two fees of 3 bytes make 66
 * bytes. The token in the middle must not show up in the result.
 */
const exactInput = () =>
  call('0xc04b8d59', 'exactInput', '(b,a,u,u,u)', {
    1: {1: concat([PAY, '0x000bb8', OTHER, '0x000bb8', BUY]), 2: TO, 4: AMOUNT, 5: MINIMUM},
  })

const decode = (dexId: DexId, data: string, chainId = 1) => decodeCalldata(dexId, {chainId, from: SENDER, data})

// The fourth entry names only what differs from DECODED. Calls are built inside functions, so a
// selector that does not match fails its own case. In the unwrapped case the filler OTHER is the
// expected receiver, because it comes from the second call.
it.each<[string, DexId, () => Hex, Partial<typeof DECODED>?]>([
  ['1inch', DEX_ENUM.ONEINCH, oneInch],
  ['OpenOcean', DEX_ENUM.OPENOCEAN, openOcean],
  [
    '0x',
    DEX_ENUM.ZEROXAPI,
    () => call('0x415565b0', 'transformERC20', 'a,a,u,u,(uint32,b)[]', {1: PAY, 2: BUY, 3: AMOUNT, 4: MINIMUM}),
    {toTokenReceiver: SENDER},
  ],
  ['Kyber', DEX_ENUM.KYBERSWAP, () => call('0xe21fd0e9', 'swap', `(a,a,b,${KYBER},b)`, {1: {4: kyber}})],
  ['Kyber, simple', DEX_ENUM.KYBERSWAP, () => call('0x8af033fb', 'swapSimpleMode', `a,${KYBER},b,b`, {2: kyber})],
  [
    'ParaSwap v5, simple',
    DEX_ENUM.PARASWAP,
    () =>
      call('0x54e3f31b', 'simpleSwap', '(a,a,u,u,u,a[],b,u[],u[],a,a,u,b,u,bytes16)', {
        1: {1: PAY, 2: BUY, 3: AMOUNT, 4: MINIMUM, 10: TO},
      }),
  ],
  ['ParaSwap v5, multi', DEX_ENUM.PARASWAP, () => multiSwap(hops)],
  [
    'ParaSwap v5, mega',
    DEX_ENUM.PARASWAP,
    () => call('0x46c67b6d', 'megaSwap', `(a,u,u,u,a,(u,${PATH})[],a,u,b,u,bytes16)`, {1: {...sell, 6: [[1n, hops]]}}),
  ],
  [
    'ParaSwap v6',
    DEX_ENUM.PARASWAPV6,
    () => call('0xe3ead59e', 'swapExactAmountIn', 'a,(a,a,u,u,u,bytes32,a),u,b,b', {2: v6}),
  ],
  ['ParaSwap v6 on Uniswap V2', DEX_ENUM.PARASWAPV6, () => onUniswap('0xe8bb3b6c', 'V2')],
  ['ParaSwap v6 on Uniswap V3', DEX_ENUM.PARASWAPV6, () => onUniswap('0x876a02f6', 'V3')],
  [
    'ParaSwap v6 on Curve V1',
    DEX_ENUM.PARASWAPV6,
    () =>
      call('0x1a01c532', 'swapExactAmountInOnCurveV1', '(u,u,a,a,u,u,u,bytes32,a),u,b', {
        1: {3: PAY, 4: BUY, 5: AMOUNT, 6: MINIMUM, 9: TO},
      }),
  ],
  [
    'ParaSwap v6 on Curve V2',
    DEX_ENUM.PARASWAPV6,
    () =>
      call('0xe37ed256', 'swapExactAmountInOnCurveV2', '(u,u,u,a,a,a,u,u,u,bytes32,a),u,b', {
        1: {5: PAY, 6: BUY, 7: AMOUNT, 8: MINIMUM, 11: TO},
      }),
  ],
  ['Uniswap', DEX_ENUM.UNISWAP, exactInput],
  [
    'Uniswap, unwrapped',
    DEX_ENUM.UNISWAP,
    () => call('0xac9650d8', 'multicall', 'b[]', {1: [exactInput(), call('0x49404b7c', 'unwrapWETH9', 'u,a', {})]}),
    {toToken: 'eth', toTokenReceiver: OTHER},
  ],
  ['no receiver', DEX_ENUM.ONEINCH, () => oneInch({4: zeroAddress}), {toTokenReceiver: SENDER}],
  ['capital digits', DEX_ENUM.ONEINCH, () => `0x${oneInch().slice(2).toUpperCase()}`],
])('reads a call: %s', (_, dexId, encode, differences) => {
  expect(decode(dexId, encode())).toEqual({...DECODED, ...differences})
})

it('knows how each router writes the coin of each chain', () => {
  expect(decode(DEX_ENUM.ONEINCH, oneInch({2: COIN}), 56)?.toToken).toBe('bsc')
  const payToken = (token: string, chainId: number) =>
    decode(DEX_ENUM.OPENOCEAN, openOcean({1: token}), chainId)?.fromToken
  expect(payToken('0x0000000000000000000000000000000000001010', 137)).toBe('matic')
  expect([payToken(zeroAddress, 43114), payToken(COIN, 130)]).toEqual(['avax', 'uni'])
  // The same two addresses on chains where OpenOcean does not use them for the coin stay plain
  // token addresses.
  expect([payToken(zeroAddress, 1), payToken(COIN, 59144)]).toEqual([zeroAddress, COIN])
})

it('gives nothing where it cannot read, and refuses what is no call of the router', () => {
  expect(decode(DEX_ENUM.ODOS, oneInch())).toBeNull()
  // The data is valid, but without a known chain there is no id for its coin.
  expect(decode(DEX_ENUM.ONEINCH, oneInch(), 31337)).toBeNull()
  expect(decode(DEX_ENUM.PARASWAP, multiSwap([]))).toBeNull()
  // Both functions are called swap, yet their structs differ and so do their selectors.
  expect(() => decode(DEX_ENUM.ONEINCH, openOcean())).toThrow()
  expect(() => decode(DEX_ENUM.WRAPTOKEN, '0x')).toThrow('WrapToken is not supported!')
})
