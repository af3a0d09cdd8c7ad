import type {BuyOrder} from '@/core/foundation/api/records/buy'
import {tokenOf} from '@/core/foundation/tokens/testToken'

/** For tests: a purchase that has gone through. */
export function orderOf(id: string, changes: Partial<BuyOrder> = {}): BuyOrder {
  return {
    id,
    user_addr: '',
    status: 'success',
    create_at: 0,
    service_provider: {id: 'kiosk', name: 'Kiosk', logo_url: ''},
    pay_usd_amount: 100,
    pay_currency_code: 'USD',
    receive_token: tokenOf('eth'),
    receive_chain_id: 'eth',
    receive_tx_id: `0x${id}`,
    ...changes,
  }
}
