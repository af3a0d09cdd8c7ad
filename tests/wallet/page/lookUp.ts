import {getAllAccounts} from '@/core/accounts/apisAddress'
import {openapi} from '@/core/foundation/api/openapi'
import {ADDRESSES} from '../contents'

type Name = keyof typeof ADDRESSES

/** One of the wallet's accounts, as screens pass it around. */
export async function account(name: Name = 'seed') {
  const found = (await getAllAccounts()).find(({address}) => address.toLowerCase() === ADDRESSES[name])
  if (!found) throw new Error(`the wallet has no account "${name}"`)
  return found
}

/** A token that an account holds, as the remote API describes it. */
export async function token(symbol: string, chain = 'eth', owner: Name = 'seed') {
  const found = (await openapi.listToken(ADDRESSES[owner], chain, true)).find(item => item.symbol === symbol)
  if (!found) throw new Error(`"${owner}" holds no ${symbol} on ${chain}`)
  return found
}
