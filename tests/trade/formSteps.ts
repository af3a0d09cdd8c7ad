/** What a person does on the forms for trades, and what the chains then hold. */

import type {Page} from '@playwright/test'
import {type Address, createPublicClient, erc20Abi, http, parseUnits} from 'viem'
import {button, sheetButton} from '../steps/buttons'
import type {World} from '../wallet/startWorld'
import {ADDRESSES, expect} from '../walletTest'

export const PASSWORD = 'correct horse'
/** The form acts for it until another account is chosen. */
export const PAYER = ADDRESSES.key
export const WETH = '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2'

export const amountField = (page: Page) => page.getByTestId('pay-amount')
export const dollars = (amount: string) => parseUnits(amount, 6)

export function chainOf(world: World, chainId = 1) {
  const node = createPublicClient({transport: http(world.rpcUrls[chainId])})
  return {
    coins: () => node.getBalance({address: PAYER}),
    sent: () => node.getTransactionCount({address: PAYER}),
    tokens: (address: Address) => node.readContract({address, abi: erc20Abi, functionName: 'balanceOf', args: [PAYER]}),
  }
}

/** Chooses the account in the form's header. Those of a group are shown once that is open. */
export async function actFor(page: Page, address: string, group?: string) {
  await button(page, /^(Swap|Bridge|Buy) (?!History)/).click()
  if (group) await sheetButton(page, group).click()
  await page.getByRole('radio', {name: address.slice(0, 8)}).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
}

export async function chooseReceived(page: Page, symbol: string) {
  await page.getByTestId(/^token-(swap|bridge|buy)To$/).click()
  await page
    .getByTestId('token-choice')
    .filter({has: page.getByText(symbol, {exact: true})})
    .first()
    .click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
}

export async function confirm(page: Page) {
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await button(page, 'Confirm').click()
  await page.getByRole('dialog').getByRole('textbox').fill(PASSWORD)
  await sheetButton(page, 'Confirm').click()
}

export async function expectOutcome(page: Page, row: RegExp) {
  await expect(amountField(page)).toHaveValue('')
  await expect(button(page, row)).toBeVisible()
}
