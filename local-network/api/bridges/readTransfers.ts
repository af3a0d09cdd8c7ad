import type {Address, Hash} from 'viem'
import type {LocalChain} from '../../chain/LocalChain'
import {lowerCase} from '../../chain/lowerCase'
import {readToken} from '../tokens'
import {BRIDGES, type Bridge, bridgeAbi, type Side, tokenIdOf} from './bridges'

/** A deposit, and what became of it. */
export interface Transfer {
  hash: Hash
  blockNumber: bigint
  bridge: Bridge
  sender: Address
  from: Side
  to: Side
  amount: bigint
  minimum: bigint
  /** Absent while it is under way. A release on the deposit's own chain is a refund. */
  release?: {chain: LocalChain; amount: bigint}
}

/** All that the bridges' logs tell, oldest first on each chain. A deposit of or for an unknown token is lost. */
export async function readTransfers(chains: readonly LocalChain[]): Promise<Transfer[]> {
  const logs = (await Promise.all(chains.flatMap(chain => BRIDGES.map(bridge => readLogs(chain, bridge))))).flat()
  const releases = new Map(
    logs.flatMap(({chain, log}) =>
      log.eventName === 'Released' ? [[log.args.depositHash, {chain, amount: log.args.amount}] as const] : [],
    ),
  )
  const transfers = logs.map(async ({chain, bridge, log}): Promise<Transfer[]> => {
    if (log.eventName !== 'Deposited') return []
    const {transactionHash: hash, blockNumber, args} = log
    const {sender, amount, minimum} = args
    const toChain = chains.find(({id}) => BigInt(id) === args.toChainId)
    const [from, to] = await Promise.all([readSide(chain, args.token), toChain && readSide(toChain, args.toToken)])
    if (!from || !to) return []
    return [
      {hash, blockNumber, bridge, sender: lowerCase(sender), from, to, amount, minimum, release: releases.get(hash)},
    ]
  })
  return (await Promise.all(transfers)).flat()
}

async function readLogs(chain: LocalChain, bridge: Bridge) {
  const {address} = bridge
  const logs = await chain.client.getContractEvents({address, abi: bridgeAbi, fromBlock: 0n, strict: true})
  return logs.map(log => ({chain, bridge, log}))
}

async function readSide(chain: LocalChain, address: Address): Promise<Side | undefined> {
  const token = await readToken(chain, tokenIdOf(chain, address))
  return token && {chain, token}
}
