import type {Page, Route} from '@playwright/test'
import {button} from '../steps/buttons'
import {showApp} from '../steps/showApp'
import {takeAllCoins} from '../wallet/anotherWallet'
import type {World} from '../wallet/startWorld'
import {ADDRESSES, expect, test} from '../walletTest'
import {grantEachKind} from './grants'

const choice = (page: Page, name: string) => page.getByRole('checkbox', {name})

/** The next transaction is offered 500 Gwei at every level. */
function raiseFeeOnce(world: World) {
  const fee = {price: 500e9, priority_price: 1e9, base_fee: 499e9, estimated_seconds: 30, front_tx_count: 0}
  const body = ['slow', 'normal', 'fast', 'custom'].map(level => ({level, ...fee}))
  return world.control.answer({path: '/v2/wallet/gas_market', body, times: 1})
}

test('approvals of each kind are found, and revoked in a batch with a pause and a retry at a high fee', async ({
  page,
  wallet,
  world,
}) => {
  test.slow()
  const countOnChain = await grantEachKind(world)
  expect(await countOnChain()).toBe(5)

  await wallet.open('ApprovalAddressList')
  await expect(button(page, /\d Approvals/).first()).toContainText('5 Approvals1')
  await button(page, /5 Approvals/).click()
  await expect(page.getByRole('checkbox')).toHaveText(['Unknown', 'Play Lending', 'Play Exchange'])
  await expect(page.getByText('This contract is known to steal assets')).toBeVisible()
  await expect(button(page, 'Revoke (1)')).toBeEnabled()

  await button(page, 'Search').click()
  await page.getByRole('textbox').pressSequentially('EXCH')
  await expect(page.getByRole('checkbox')).toHaveText(['Play Exchange'])
  await expect(button(page, 'Revoke')).toBeDisabled()
  await page.getByRole('textbox').fill('nobody')
  await expect(page.getByText('Not Matched')).toBeVisible()
  await button(page, 'Review All approvals').click()
  await choice(page, 'Play Exchange').click()
  await choice(page, 'Play Lending').click()
  await button(page, 'Revoke (5)').click()

  await world.control.setMining(false)
  await button(page, 'Start Revoking (0/5)').click()
  await expect(page.getByRole('progressbar', {name: 'Submitting Transaction'})).toBeVisible()
  await button(page, 'Pause (0/5)').click()
  await world.control.setMining(true)
  await expect(button(page, 'Continue (1/5)')).toBeVisible()
  await expect(page.getByText('Paused')).toHaveCount(4)
  expect(await countOnChain()).toBe(4)

  await button(page, 'Back').last().click()
  await page.getByRole('alertdialog', {name: 'Stop the revoke process?'}).getByText('Cancel').click()
  await raiseFeeOnce(world)
  await button(page, 'Continue (1/5)').click()
  await expect(button(page, 'Done (4/5)')).toBeVisible()
  await button(page, 'Revoke Failed').click()
  await expect(page.getByText(/Gas fee is high \(Est\. Gas ≈\$\d/)).toBeVisible()
  await raiseFeeOnce(world)
  await button(page, 'Revoke Anyway').click()
  await button(page, 'Done (5/5)').click()
  expect(await countOnChain()).toBe(0)
  await expect(page.getByText('No approvals')).toBeVisible()

  // The home no longer warns of the dangerous one.
  await page.evaluate(() => ferno.backToHome())
  await expect(button(page, /^Approvals/)).toHaveText('Approvals')
})

test('a failed load says so, one approval goes through the compact sheet, and a batch can be left', async ({
  page,
  wallet,
  world,
}) => {
  const countOnChain = await grantEachKind(world)
  await world.control.answer({path: '/v1/user/total_approval_asset_cnt', status: 500})
  await wallet.open('ApprovalAddressList')
  await expect(button(page, /Unknown/)).toHaveCount(3)
  await world.control.answerAsUsual()
  await button(page, 'Try Again').click()

  await world.control.answer({path: '/v2/user/token_authorized_list', chain: 'bsc', status: 500})
  await button(page, /5 Approvals/).click()
  await expect(page.getByRole('alert')).toContainText('Approvals on BNB Chain could not be loaded')
  await expect(page.getByRole('checkbox')).toHaveCount(2)
  await world.control.answerAsUsual()
  await button(page, 'Try Again').click()
  await expect(page.getByRole('checkbox')).toHaveCount(3)

  const sheet = page.getByRole('dialog')
  await button(page, 'Play Exchange, 3 approvals').click()
  await sheet.getByRole('button', {name: 'Select All'}).click()
  await sheet.getByRole('button', {name: 'Revoke (3)'}).click()
  await world.control.setMining(false)
  await button(page, 'Start Revoking (0/3)').click()
  await button(page, 'Back').last().click()
  await page.getByRole('alertdialog').getByText('Yes').click()
  await world.control.setMining(true)
  await expect.poll(countOnChain).toBe(4)

  await page.getByRole('tab', {name: 'By Assets'}).click()
  await expect(choice(page, 'PUSD')).toHaveCount(2)
  await expect(page.getByRole('progressbar')).toHaveCount(0)
  await button(page, 'PUSD, 1 approval').first().click()
  await sheet.getByRole('checkbox', {name: 'Unknown Contract Unlimited'}).click()
  await sheet.getByRole('button', {name: 'Revoke (1)'}).click()
  await world.control.setMining(false)
  await sheet.getByRole('button', {name: /^(Sign|Confirm)/}).click()
  await expect(sheet).toHaveCount(0)
  // Until it is mined it is listed still, but must not be paid for again.
  await expect(choice(page, 'PUSD')).toHaveCount(2)
  await expect(button(page, 'Revoke')).toBeDisabled()
  await world.control.setMining(true)
  await expect.poll(countOnChain).toBe(3)
})

test.describe('with a password', () => {
  test.use({walletOptions: {password: 'correct horse'}})

  test('the gas account pays for a batch, which pauses in the background and does not hold back the lock', async ({
    page,
    wallet,
    world,
  }) => {
    const countOnChain = await grantEachKind(world)
    await takeAllCoins(world)
    await world.control.setGasAccount(ADDRESSES.seed, 20)
    await wallet.open('ZodOveraze')
    await button(page, 'Log in ZodOveraze').click()
    await page.getByRole('radio', {name: /^Main/}).click()
    await expect(page.getByRole('dialog')).toHaveCount(0)

    await wallet.open('Approvals', {account: await page.evaluate(() => ferno.account('key'))})
    await choice(page, 'Play Exchange').click()
    await button(page, 'Revoke (4)').click()
    // The gas account sends coins ahead, so it is the push that waits here, and not the chain.
    const push = new Promise<Route>(hold => void page.route('**/wallet/submit_tx', hold))
    await button(page, 'Start Revoking (0/4)').click()
    const heldPush = await push
    await expect(button(page, 'Pause (0/4)')).toBeVisible()
    await showApp(page, 'hidden')
    await showApp(page, 'visible')
    await heldPush.continue()
    await expect(button(page, 'Continue (1/4)')).toBeVisible()
    await expect(page.getByText('ZodOveraze').visible()).toHaveCount(1)
    expect(await countOnChain()).toBe(4)

    await button(page, 'Continue (1/4)').click()
    await expect(button(page, 'Pause (1/4)')).toBeVisible()
    await page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen())
    await expect(button(page, 'Unlock')).toBeVisible()
    await expect(page.getByRole('alertdialog')).toHaveCount(0)
    await wallet.unlock()
    await expect(page.getByRole('dialog')).toContainText('Failed to Revoke')
  })
})
