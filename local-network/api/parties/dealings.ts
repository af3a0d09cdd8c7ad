import {type Address, formatUnits} from 'viem'
import type {LocalChain} from '../../chain/LocalChain'
import {readToken} from '../tokens'
import {findReputation} from './knownContracts'

/** Only the address's own transactions count: anybody can make a token report a transfer in another's name. */
export async function listPayees(chain: LocalChain, payer: Address): Promise<Address[]> {
  const own = (await chain.activity.of(payer)).filter(({from}) => from === payer)
  return own.flatMap(({movements}) => movements.filter(({from}) => from === payer).map(({to}) => to))
}

/** Whether the address is new to the payer, but begins and ends like one that it has paid. */
export function imitatesPayee(payees: readonly Address[], address: Address): boolean {
  const ends = (whole: Address) => whole.slice(0, 6) + whole.slice(-4)
  return !payees.includes(address) && payees.some(payee => ends(payee) === ends(address))
}

export async function hasCalled(chain: LocalChain, caller: Address, contract: Address): Promise<boolean> {
  return (await chain.activity.of(caller)).some(
    ({from, to, succeeded}) => succeeded && from === caller && to === contract,
  )
}

/** Dollars in tokens that callers have spent through the contract. */
export async function readTrustValue(chain: LocalChain, contract: Address): Promise<number> {
  const calls = (await chain.activity.of(contract)).filter(({to}) => to === contract)
  const spent = calls.flatMap(call => call.movements.filter(({from}) => from === call.from))
  const values = await Promise.all(
    spent.map(async ({token: id, amount, piece}) => {
      const token = id && piece === undefined ? await readToken(chain, id) : undefined
      return token ? Number(formatUnits(amount, token.decimals)) * token.price : 0
    }),
  )
  return values.reduce((sum, value) => sum + value, findReputation(chain, contract)?.trustValue ?? 0)
}
