// @vitest-environment happy-dom
import {waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {useRecentBuys} from './tokenDetail'

it('does not know what the smart wallets have earned when neither the token nor its buys tell', async () => {
  vi.spyOn(openapi, 'getCopyTradingRecentBuyListV2').mockRejectedValue(new Error('down'))
  // A `pnl_usd_value` of 0 counts as not told, so the loaded rows are asked instead. Their request
  // fails, and a sum over no rows would wrongly read as 0; hence `undefined`. The 27 wallets come
  // from the token's record.
  const {result} = renderQuery(useRecentBuys, {...tokenOf('a'), buy_address_count: 27, pnl_usd_value: 0})
  await waitFor(() => expect(result.current.error).toBeTruthy())
  expect(result.current.stats).toMatchObject({wallets: 27, earned: undefined})
})
