import {type Address, getContractAddress} from 'viem'
import {lowerCase} from './lowerCase'

/** Deploys the contracts and hands out play money. Nobody holds its key: the nodes let it send without one. */
export const OPERATOR: Address = '0x9e00000000000000000000000000000000000001'

const created = (nonce: bigint) => lowerCase(getContractAddress({from: OPERATOR, nonce}))

/** Follow from the order of deployment: the same on every chain and after every start. */
export const CONTRACTS = {
  dollar: created(0n),
  leaf: created(1n),
  art: created(2n),
  items: created(3n),
  exchange: created(4n),
  // The transaction in between fills the exchange.
  lending: created(6n),
  dustDrop: created(7n),
  scamDrop: created(8n),
  // The two transactions in between stock the lending.
  leafExchange: created(11n),
}
