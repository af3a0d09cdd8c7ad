/*
 * Assembles contract calls for the tester: a swap, approvals, an NFT transfer, two bridge calls
 * and a bare call. Each sample encodes its arguments against one small ABI, and a common helper
 * turns gas, fees, nonce and value into the hex strings that JSON-RPC uses.
 */
import {encodeFunctionData, type Hex, padHex, parseAbi, parseEther, parseGwei, toHex, zeroAddress} from 'viem'
import * as party from './sampleParties'

const {A, B} = party

/**
 * `encodeFunctionData` picks the entry by name and derives the selector from its parameter types,
 * so changing a type here changes the call data.
 */
const abi = parseAbi([
  'function unoswap(address srcToken, uint256 amount, uint256 minReturn, uint256[] pools)',
  'function approve(address to, uint256 tokenId)',
  'function setApprovalForAll(address operator, bool approved)',
  'function safeTransferFrom(address from, address to, uint256 tokenId)',
  'function swapETH(uint16 chain, address refund, bytes to, uint256 amount, uint256 minAmount)',
  'function swap(uint16 chain, uint256 pool, uint256 toPool, address refund, uint256 amount, uint256 minAmount, (uint256, uint256, bytes) delivery, bytes to, bytes payload)',
  'function pause()',
])

const BRIDGE_CHAIN = 110
const BRIDGE_FEE = 761_529_511_438_634n

interface Sample {
  from?: string
  to: string
  data: Hex
  value?: bigint
  gas: number
  gwei: number
  nonce?: number
}

/** As a page sends it on Ethereum. */
function transaction({from = A, to, data, value, gas, gwei, nonce = 194}: Sample) {
  // With `gwei` 21 this is 21,000,000,000 wei, or `0x4e3b29200`. It serves as both maximum and
  // priority fee, so the priority never exceeds the maximum.
  const fee = toHex(parseGwei(String(gwei)))
  const fees = {gas: toHex(gas), maxFeePerGas: fee, maxPriorityFeePerGas: fee}
  // A value that is absent or zero is left out altogether.
  return {chainId: 1, from, to, data, nonce: toHex(nonce), ...fees, ...(value ? {value: toHex(value)} : {})}
}

/**
 * The value sent equals the amount argument, 0.01 ETH; change both together. The pool's address is
 * passed as a number because the parameter is `uint256[]`.
 */
export const SWAP = transaction({
  to: party.SWAP_ROUTER,
  value: parseEther('0.01'),
  data: encodeFunctionData({
    abi,
    functionName: 'unoswap',
    args: [zeroAddress, parseEther('0.01'), 1n, [BigInt(party.POOL)]],
  }),
  gas: 173_528,
  gwei: 21,
})

export const APPROVE_NFT = transaction({
  to: party.COLLECTION,
  data: encodeFunctionData({abi, functionName: 'approve', args: [B, 1145n]}),
  gas: 73_820,
  gwei: 32,
})

export const APPROVE_COLLECTION = transaction({
  to: party.COLLECTION,
  data: encodeFunctionData({abi, functionName: 'setApprovalForAll', args: [B, true]}),
  gas: 70_121,
  gwei: 37,
})

/**
 * Sent by B, not the default A, and the call data names B as the owner too, so the two must match.
 */
export const SEND_NFT = transaction({
  from: B,
  to: party.OTHER_COLLECTION,
  data: encodeFunctionData({abi, functionName: 'safeTransferFrom', args: [B, party.RECEIVER, 270n]}),
  gas: 158_325,
  gwei: 31,
  nonce: 116,
})

/**
 * The value covers the bridged 0.1 ETH plus the fee, 100,761,529,511,438,634 wei in all. The
 * minimum of 0.0995 allows a loss of 0.5%.
 */
export const CROSS_TOKEN = transaction({
  to: party.BRIDGE_ROUTER,
  value: parseEther('0.1') + BRIDGE_FEE,
  data: encodeFunctionData({
    abi,
    functionName: 'swapETH',
    args: [BRIDGE_CHAIN, A, A, parseEther('0.1'), parseEther('0.0995')],
  }),
  gas: 671_909,
  gwei: 36,
})

/**
 * Here the value is the fee alone, since the amount is a separate argument. The minimum is again
 * 0.5% lower: 9,950,000 of 10,000,000.
 */
export const CROSS_SWAP = transaction({
  to: party.OTHER_BRIDGE_ROUTER,
  value: BRIDGE_FEE,
  data: encodeFunctionData({
    abi,
    functionName: 'swap',
    args: [BRIDGE_CHAIN, 1n, 2n, A, 10_000_000n, 9_950_000n, [0n, 0n, padHex('0x01', {size: 20})], A, '0x'],
  }),
  gas: 584_216,
  gwei: 32,
  nonce: 101,
})

export const CONTRACT_CALL = transaction({
  to: party.TOKEN,
  data: encodeFunctionData({abi, functionName: 'pause'}),
  gas: 35_607,
  gwei: 37,
})
