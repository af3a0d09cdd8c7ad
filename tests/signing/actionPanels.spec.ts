/*
 * Checks the approval panels of the signing screen, partly in a gallery of ready-made sections and
 * partly through requests from a connected dapp. The gallery tests change an amount or press a
 * button, then read the outcome from the raw call data or from the request that leaves the page.
 * The dapp tests send the same kind of theft in unusual spellings and expect a finding before the
 * user cancels.
 */
import type {Page} from '@playwright/test'
import {maxUint256} from 'viem'
import {CONTRACTS} from '../../local-network/chain/operator'
import {PARTIES} from '../../local-network/chain/parties'
import {approveDollars} from '../../local-network/dapps/pages/buttons/calls'
import {ADDRESSES, expect, test} from '../walletTest'

const show = (page: Page, section: string) => page.evaluate(name => ferno.showGallerySection(name), section)
const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name})

/**
 * The call data is the approve selector, 64 digits for the spender, then zeros and the amount in
 * hex. For 12,500,000 units it has to end in bebc20.
 */
async function expectCallDataToEndWith(page: Page, units: number) {
  await button(page, 'View Raw').first().click()
  await page.getByRole('tab', {name: 'HEX'}).click()
  await expect(page.getByText(new RegExp(`^0x095ea7b3.{64}0+${units.toString(16)}$`))).toBeInViewport()
}

// The wallet goes unused, but naming it makes Playwright set the fixture up.
test('only a possible amount can be typed for an approval, and it leaves as call data', async ({page, wallet: _}) => {
  await show(page, 'ActionPanels')
  await button(page, 'Edit 500').click()
  const field = page.getByRole('textbox', {name: 'Approve amount'})
  for (const nothing of ['', '.', '0.0']) {
    await field.fill(nothing)
    await expect(button(page, 'Confirm')).toBeDisabled()
  }
  await field.fill('')
  // Typed key by key, so that each character meets the filter. The minus, the x and the second
  // point are dropped, and so is the 9, which would be a seventh decimal.
  await field.pressSequentially('-1x2..5000009')
  await expect(field).toHaveValue('12.500000')

  await button(page, 'Cancel').click()
  await expect(field).toBeHidden()
  // The button still says 500, so Cancel left the approval alone, yet the typed amount is kept for
  // the next opening.
  await button(page, 'Edit 500').click()
  await expect(field).toHaveValue('12.500000')
  await button(page, 'Confirm').click()
  await expect(field).toBeHidden()
  await expectCallDataToEndWith(page, 12_500_000)
})

test('a press on the balance lowers an unlimited approval to it', async ({page, wallet: _}) => {
  await show(page, 'ActionSpecialCases')
  await button(page, '1,200 USDC').click()
  // With six decimals, 1,200 becomes 1,200,000,000 units.
  await expectCallDataToEndWith(page, 1_200_000_000)
})

test('a request for support names only the selector, and can be repeated when it fails', async ({page, wallet: _}) => {
  await show(page, 'ActionPanels')
  await expect(page.getByText('claim', {exact: true})).toBeVisible()
  // Aborts one request and then steps aside, so the second press reaches the server.
  await page.route('**/support_selector', route => route.abort(), {times: 1})
  await button(page, /can't be decoded/)
    .first()
    .click()
  await button(page, 'Ask Ferno to support it').click()
  await expect(page.getByRole('tooltip').getByRole('alert')).toBeVisible()

  const request = page.waitForRequest('**/support_selector')
  await button(page, 'Ask Ferno to support it').click()
  expect((await request).postDataJSON()).toMatchObject({chain_id: 'eth', selector: '0x095ea7b3'})
  await expect(page.getByText('1 request received')).toBeVisible()
})

test('the findings that stand on one line do not cover each other', async ({page, wallet: _}) => {
  await show(page, 'ActionPanels')
  // A trial click checks that the button would receive the press, without pressing. It fails if a
  // neighbour lies over that point.
  await button(page, /: Forbidden$/).click({trial: true})
  await button(page, /: Danger$/).click({trial: true})
})

const fields = (type: string, ...names: string[]) => names.map(name => ({name, type}))
/**
 * The value is a list with one number where the type says uint256. The deadline is written as a
 * string, because JSON.stringify throws on a bigint.
 */
const PERMIT_WITH_LISTED_AMOUNT = JSON.stringify({
  types: {Permit: [...fields('address', 'owner', 'spender'), ...fields('uint256', 'value', 'nonce', 'deadline')]},
  primaryType: 'Permit',
  domain: {name: 'Play Dollar', version: '1', chainId: 1, verifyingContract: CONTRACTS.dollar},
  message: {owner: ADDRESSES.seed, spender: PARTIES.scammer, value: [1e12], nonce: 0, deadline: `${maxUint256}`},
})
const {to, data} = approveDollars(PARTIES.scammer, maxUint256)
/**
 * Only the digits are put in capitals, 0x stays as it is. The bytes are the same, but a comparison
 * of plain text with 0x095ea7b3 would miss them.
 */
const APPROVAL_IN_CAPITALS = {from: ADDRESSES.seed, to, data: `0x${data.slice(2).toUpperCase()}`}

for (const [method, params] of [
  ['eth_signTypedData_v4', [ADDRESSES.seed, PERMIT_WITH_LISTED_AMOUNT]],
  ['eth_sendTransaction', [APPROVAL_IN_CAPITALS]],
] as const) {
  test(`a theft by ${method} is recognised in a spelling that only the signer reads`, async ({page, wallet}) => {
    // Not awaited yet, as the answer comes when the user cancels. Code 4001 is the standard one
    // for a request the user rejected.
    const answer = (await wallet.openDapp({connected: 'seed'})).request(method, params)
    await expect(page.getByText('EOA', {exact: true})).toBeVisible()
    await expect(button(page, 'Ignore all')).toBeVisible()
    await page.getByRole('dialog').getByRole('button', {name: 'Cancel'}).click()
    expect(await answer).toMatchObject({error: {code: 4001}})
  })
}
