import {getAddress} from 'viem'

/**
 * The first two accounts of every development chain. Their keys are public, so a developer can import them and sign
 * the samples that they send.
 */
export const A = '0xf39Fd6e51aad88F6F4ce6aB8827279cffFb92266'
export const B = '0x70997970C51812dc3A010C7d01b50e0d17dc79C8'

const madeUp = (number: number) => getAddress(`0x7e57${String(number).padStart(36, '0')}`)

export const C = madeUp(1)
export const RECEIVER = madeUp(2)
export const SWAP_ROUTER = madeUp(3)
export const POOL = madeUp(4)
export const COLLECTION = madeUp(5)
export const OTHER_COLLECTION = madeUp(6)
export const BRIDGE_ROUTER = madeUp(7)
export const OTHER_BRIDGE_ROUTER = madeUp(8)
export const TOKEN = madeUp(9)
