/*
 * Explains messages that are signed rather than sent as transactions. Plain text is read as a
 * login, typed data as a permit by a token itself or by Permit2, and null stands for a message
 * that is not understood. Permits look up their tokens on the chain that the signed domain names,
 * so an unknown chain or token gives null too.
 */
import {parseSiweMessage} from 'viem/siwe'
import type {SingleAction} from '@/core/foundation/api/records/actions'
import {PLACED} from '../../chain/parties'
import type {Arguments} from '../Arguments'
import {logoUrl} from '../drawLogo'
import {findDapp, type World} from '../World'
import {type Reading, readAmount} from './Reading'

type Place = Pick<Reading, 'world' | 'chain'>

/** Knows the login of EIP-4361. Any other text means nothing to the server. */
export function parseText(world: World, text: string, origin: string): SingleAction | null {
  const {domain, address, nonce} = parseSiweMessage(text)
  // The parser returns the fields that it finds instead of throwing, so the presence of these
  // three decides whether the text is a login.
  if (!domain || !address || !nonce) return null
  if (!URL.canParse(origin) || new URL(origin).host !== domain) {
    return {
      type: 'verify_address',
      data: {protocol: null, desc: `Sign in to ${domain}, which is not the site that asks`},
    }
  }
  const name = findDapp(world, origin)?.name
  const protocol = name ? {name, logo_url: logoUrl(world, name)} : null
  return {type: 'verify_address', data: {protocol, desc: `Sign in to ${domain}`}}
}

/** Knows the permits of EIP-2612 and of Permit2. */
export async function parseTypedData(world: World, typedData: Arguments): Promise<SingleAction | null> {
  const domain = typedData.record('domain')
  // Compared as bigints, so that a huge chain id cannot be rounded to a known one.
  const chain = world.chains.find(({id}) => BigInt(id) === domain.quantity('chainId'))
  const contract = domain.optionalText('verifyingContract')?.toLowerCase()
  if (!chain || !contract) return null
  const kind = typedData.text('primaryType')
  const message = typedData.record('message')
  if (contract === PLACED.Permit2) return parsePermit2({world, chain}, kind, message)
  // A permit without a value field states no amount, so it stays unexplained.
  return kind === 'Permit' && message.has('value') ? parsePermit({world, chain}, contract, message) : null
}

async function parsePermit(place: Place, contract: string, message: Arguments): Promise<SingleAction | null> {
  const value = message.quantity('value')
  const token = await readAmount(place, contract, value)
  if (!token) return null
  return {
    type: value ? 'permit1_approve_token' : 'permit1_revoke_token',
    data: {spender: message.address('spender'), token},
    expire_at: Number(message.quantity('deadline')),
  }
}

/** Permit2 signs allowances, and single transfers. A transfer's right ends with its signature. */
async function parsePermit2(place: Place, kind: string, message: Arguments): Promise<SingleAction | null> {
  // Matches PermitTransferFrom and PermitBatchTransferFrom, and both with Witness before
  // TransferFrom.
  const isTransfer = /^Permit(Batch)?(Witness)?TransferFrom$/.test(kind)
  if (!isTransfer && kind !== 'PermitSingle' && kind !== 'PermitBatch') return null
  const isList = kind.startsWith('PermitBatch')
  const field = isTransfer ? 'permitted' : 'details'
  // A single entry becomes a list of one, so that both shapes take the same path.
  const details = isList ? message.records(field) : [message.record(field)]
  const found = await Promise.all(details.map(one => readAmount(place, one.address('token'), one.quantity('amount'))))
  // An entry that is no token grants nothing, and must not hide the others.
  const token_list = found.filter(token => token !== undefined)
  const [token] = token_list
  if (!token) return null
  const expire_at = Number(message.quantity(isTransfer ? 'deadline' : 'sigDeadline'))
  // An allowance outlives the deadline of its signature, so its own expiration is shown. Of
  // several, the latest counts: 100 and 200 give 200.
  const allowance = {
    spender: message.address('spender'),
    expire_at: isTransfer ? expire_at : Math.max(...details.map(one => Number(one.quantity('expiration')))),
  }
  return isList
    ? {type: 'permit2_approve_token_list', data: {...allowance, token_list}, expire_at}
    : {type: 'permit2_approve_token', data: {...allowance, token}, expire_at}
}
