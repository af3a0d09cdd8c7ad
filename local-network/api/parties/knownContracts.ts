/*
 * Supplies an invented history for the contracts that the local network deploys or places, so that
 * they look long used. The lookup takes a chain and an address, and gives undefined for an address
 * that is not in the table. Other modules draw on it for protocol names, ages, trust values and
 * danger warnings, so a change to one entry shows in several answers.
 */
import type {Address} from 'viem'
import type {LocalChain} from '../../chain/LocalChain'
import {PLACED} from '../../chain/parties'

/** The past of a contract, which a chain that started a moment ago does not have. */
export interface Reputation {
  /** Of the protocol that it belongs to. */
  protocol?: string
  /**
   * Counted back from now, so the creation time derived from it moves along with the clock.
   */
  daysOld: number
  /** Among the most used contracts of its chain. */
  rank?: number
  /** Dollars that people have spent through it. */
  trustValue: number
  /**
   * Absent rather than false for harmless contracts.
   */
  isDanger?: true
}

/**
 * The table is built on each call because part of its keys are the given chain's own contracts.
 * Keys are compared as plain strings, so an address in another letter case finds nothing.
 */
export function findReputation({contracts}: LocalChain, address: Address): Reputation | undefined {
  const known: Record<Address, Reputation> = {
    [contracts.wrappedCoin]: {protocol: 'Wrapped Coin', daysOld: 2400, rank: 1, trustValue: 9_000_000_000},
    [contracts.dollar]: {protocol: 'Play Dollar', daysOld: 2000, rank: 2, trustValue: 4_000_000_000},
    [PLACED.Permit2]: {protocol: 'Permit2', daysOld: 1200, rank: 3, trustValue: 2_500_000_000},
    [contracts.exchange]: {protocol: 'Play Exchange', daysOld: 900, rank: 4, trustValue: 850_000_000},
    [contracts.leafExchange]: {protocol: 'Play Exchange', daysOld: 700, rank: 30, trustValue: 40_000_000},
    [PLACED.OneInchRouter]: {protocol: '1inch', daysOld: 850, rank: 5, trustValue: 800_000_000},
    [PLACED.KyberRouter]: {protocol: 'KyberSwap', daysOld: 800, rank: 7, trustValue: 300_000_000},
    [PLACED.OpaqueRouter]: {protocol: '0x', daysOld: 750, rank: 8, trustValue: 250_000_000},
    [PLACED.FerryBridge]: {protocol: 'Play Ferry', daysOld: 700, rank: 9, trustValue: 200_000_000},
    [PLACED.ExpressBridge]: {protocol: 'Play Express', daysOld: 650, rank: 10, trustValue: 150_000_000},
    [contracts.lending]: {protocol: 'Play Lending', daysOld: 800, rank: 6, trustValue: 400_000_000},
    [contracts.leaf]: {protocol: 'Play Leaf', daysOld: 700, rank: 12, trustValue: 60_000_000},
    [contracts.art]: {protocol: 'Play Art', daysOld: 600, rank: 40, trustValue: 8_000_000},
    [contracts.items]: {protocol: 'Play Items', daysOld: 500, rank: 75, trustValue: 2_000_000},
    [PLACED.Guestbook]: {protocol: 'Play Guestbook', daysOld: 300, rank: 210, trustValue: 0},
    [PLACED.Drainer]: {daysOld: 1, trustValue: 0, isDanger: true},
  }
  return known[address]
}
