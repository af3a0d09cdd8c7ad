import type {TokenItem} from '../api/TokenItem'

/** For tests: a token as the remote API gives it. */
export function tokenOf(id: string, changes: Partial<TokenItem> = {}): TokenItem {
  return {
    id,
    chain: 'eth',
    symbol: id,
    display_symbol: null,
    optimized_symbol: id,
    name: id,
    decimals: 18,
    logo_url: '',
    price: 1,
    amount: 1,
    time_at: 0,
    is_core: true,
    is_verified: true,
    is_wallet: true,
    ...changes,
  }
}
