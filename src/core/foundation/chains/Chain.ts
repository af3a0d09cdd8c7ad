/**
 * Several keys name a chain, and records differ in which they call "chain" or "chainId". Each has its own type, so
 * that the compiler refuses one for another. Plain texts, such as those of a reply, still go in.
 */
declare const kind: unique symbol

/** Number of the chain: 1, 56, 8453. Transaction history uses it. */
export type ChainId = number
/** The chain id as raw transactions and page requests carry it: "0x1". */
type ChainIdHex = `0x${string}`
/** Key of the chain in the remote API and in token records: "eth"; "custom_5" for a testnet of the user. */
export type ChainServerId = string & {readonly [kind]?: 'server id'}
/** Key of the chain in the app and in dapp records: "ETH"; "CUSTOM_5" for a testnet of the user. */
export type ChainEnum = string & {readonly [kind]?: 'enum'}

export interface Chain {
  id: ChainId
  hex: ChainIdHex
  /** The chain id in decimal. */
  network: string
  enum: ChainEnum
  serverId: ChainServerId
  name: string
  logo: string
  /** For dark backgrounds. */
  whiteLogo?: string
  /** Id of the chain's own coin in token records. */
  nativeTokenAddress: string
  nativeTokenSymbol: string
  nativeTokenDecimals: number
  nativeTokenLogo: string
  /** Explorer page of a transaction, with "_s_" in place of its hash. */
  scanLink: string
  eip: {1559: boolean}
  isTestnet?: boolean
  /** Lower comes first in lists. */
  severity?: number
  /** A plain transfer can cost more than the usual amount of gas here. */
  needEstimateGas?: boolean
  /** Only testnets of the user. */
  rpcUrl?: string
}
