import {randomBytes} from '@noble/hashes/utils.js'
import type {SimulatedDevice} from './SimulatedDevice'

/** The seed of a simulated device. It is random: with a known one, anybody could empty its addresses on a real chain. */
export function simulatedSeed(_name: string): Uint8Array {
  return randomBytes(32)
}

/** Puts a simulated device where a person can use it, once. A test in Node.js takes the device itself. */
export function showDevice(_device: SimulatedDevice) {}
