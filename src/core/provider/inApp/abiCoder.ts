import type {AbiFunction, Hex} from 'viem'
import {encodeAbiParameters, encodeFunctionData} from 'viem/utils'

/** Builds call data from descriptions that are known only at run time. */
export const abiCoder = {
  encodeFunctionCall: (item: AbiFunction, args: readonly unknown[]): Hex => encodeFunctionData({abi: [item], args}),
  encodeParameter: (type: string, value: unknown): Hex => encodeAbiParameters([{type}], [value]),
}
