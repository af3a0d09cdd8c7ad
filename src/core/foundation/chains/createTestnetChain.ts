/*
 * Builds a full chain record from the few fields a person enters. Its keys all derive from the id:
 * 5 gives 0x5, CUSTOM_5 and custom_5, and `findChain` reads the id back out of the last two.
 */
import type {Chain} from './Chain'
import {textLogo} from './textLogo'

/** What a person enters to add a network. */
export interface TestnetChainBase {
  id: number | string
  name: string
  rpcUrl: string
  nativeTokenSymbol: string
  scanLink?: string
}

export interface TestnetChain extends Chain, Omit<TestnetChainBase, 'id' | 'scanLink'> {
  isTestnet: true
  rpcUrl: string
}

export function createTestnetChain<T extends TestnetChainBase>(input: T) {
  // The number replaces the entered id, because it is written after the spread input.
  const id = Number(input.id)
  return {
    ...input,
    id,
    hex: `0x${id.toString(16)}`,
    network: String(id),
    enum: `CUSTOM_${id}`,
    serverId: `custom_${id}`,
    nativeTokenAddress: `custom_${id}`,
    nativeTokenDecimals: 18,
    nativeTokenLogo: '',
    scanLink: input.scanLink || '',
    logo: textLogo(input.name),
    eip: {1559: false},
    isTestnet: true,
    severity: 0,
  } satisfies TestnetChain
}
