/*
 * Gives the swap history a trade that comes from the server alone, then makes the history lookups
 * fail to see that a press still gets an answer.
 */
import {button, sheetButton} from '../steps/buttons'
import {expectToast} from '../steps/expectToast'
import {expect, test} from '../walletTest'
import {PAYER} from './formSteps'

test('a swap that only another device knows is fetched in sight, and a press on it never ends in silence', async ({
  page,
  wallet,
  world,
}) => {
  const token = await page.evaluate(address => ferno.openapi.getToken(address, 'eth', 'eth'), PAYER)
  const swap = {chain: 'eth', tx_id: `0x${'ab'.repeat(32)}`, status: 'Finished', create_at: 1, finished_at: 1}
  const list = {history_list: [{...swap, pay_token: token, receive_token: token}], total_cnt: 1}
  await world.control.answer({path: '/v1/wallet/swap_trade_list', body: list})
  await wallet.open('MultiSwap', {chainEnum: 'ETH', tokenId: 'eth'})
  await button(page, 'Swap History').click()
  await expect(sheetButton(page, /Swapped/)).toBeVisible()

  // Set only once the swap is in sight. The two seconds before the error keep the loading toast up
  // long enough to be seen.
  for (const path of ['/v1/user/history_list', '/v1/user/history_all_list'])
    await world.control.answer({path, delay: 2000, status: 500})
  const press = () => sheetButton(page, /Swapped/).click()
  // The inner call is the action of the outer one, so one press must bring both toasts.
  await expectToast(page, /^Failed to load/, () => expectToast(page, /^Loading/, press))
})
