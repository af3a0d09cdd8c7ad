import {add0x, isSameAddress, isValidHexAddress} from '../format/address'

/**
 * Of what the remote API has found, the tokens that a person can have meant. Its search also goes by name, and anybody
 * can name a token after another one's address: an address means the token there, in whatever letter case it is typed.
 */
export function tokensMeantBy<Token extends {id: string}>(keyword: string, found: Token[]): Token[] {
  const address = add0x(keyword.trim().toLowerCase())
  return isValidHexAddress(address) ? found.filter(({id}) => isSameAddress(id, address)) : found
}
