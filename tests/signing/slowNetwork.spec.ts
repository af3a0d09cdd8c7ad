/*
 * Sends ETH and then swaps it for a token through the wallet's forms while the local network holds
 * its answers back. The number of transactions on the chain is read before the first step and
 * after each one, so a doubled or missing submission shows.
 */
import {CONTRACTS} from '../../local-network/chain/operator'
import {shownButton} from '../steps/buttons'
import {amountField, chainOf, confirm, expectOutcome, PASSWORD} from '../trade/formSteps'
import {ADDRESSES, expect, test} from '../walletTest'

test.use({walletOptions: {password: PASSWORD}})

test('a send and a swap take one press and one password while each answer is two seconds late', async ({
  page,
  wallet,
  world,
}) => {
  const chain = chainOf(world)
  const sent = await chain.sent()
  await wallet.open('Send', {toAddress: ADDRESSES.seed2, chainEnum: 'ETH', tokenId: 'eth'})
  const amount = page.getByRole('textbox', {name: 'Amount'}).visible()
  await expect(amount).toBeEditable()
  // The delay begins only once the amount can be typed, and it still holds for the swap.
  await world.control.answer({path: '*', delay: 2000})
  await amount.fill('0.5')
  await confirm(page)
  await expect(shownButton(page, /^-0\.5 ETH/)).toBeVisible()
  expect(await chain.sent()).toBe(sent + 1)

  await wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: ['eth', CONTRACTS.dollar]})
  await amountField(page).fill('1')
  await confirm(page)
  await expectOutcome(page, /ETH.*PUSD/)
  expect(await chain.sent()).toBe(sent + 2)
})
