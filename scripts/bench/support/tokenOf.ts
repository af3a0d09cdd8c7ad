/*
 * Builds a made-up token row whose id, name, logo address and amount follow from the index, while
 * the rest, `raw_amount` included, is the same for each row.
 */
import type {TokenItem} from '@/core/foundation/api/TokenItem'

export function tokenOf(index: number): TokenItem {
  // Index 255 gives `0x`, 38 zeros and `ff`.
  const id = `0x${index.toString(16).padStart(40, '0')}`
  return {
    id,
    chain: 'eth',
    symbol: 'PLAY',
    display_symbol: null,
    optimized_symbol: 'PLAY',
    name: `Play Token ${index}`,
    decimals: 18,
    logo_url: `https://static.example/image/token/logo_url/${id}.png`,
    price: 1.0002,
    price_24h_change: 0.01,
    amount: 1234.567 + index,
    raw_amount: '1234567000000000000000',
    raw_amount_hex_str: '0x42ed1234567890abcd',
    usd_value: 1234.8,
    time_at: 1573672677,
    is_core: true,
    is_verified: true,
    is_wallet: true,
    credit_score: 100,
    cex_ids: ['exchange'],
  }
}
