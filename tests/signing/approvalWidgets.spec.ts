/*
 * Exercises the popups and findings of the approval screen in the gallery, without a dapp. A
 * section is shown, a popup opened by its button, and its rows are then checked for wording, order
 * and place in view. closeSheet has to run between popups, because the row locator takes in the
 * rows of whatever dialogs are open.
 */
import type {Page} from '@playwright/test'
import {pressBackdrop} from '../steps/pressBackdrop'
import {expect, test} from '../walletTest'

const show = (page: Page, section: string) => page.evaluate(name => ferno.showGallerySection(name), section)
const press = (page: Page, name: string | RegExp) => page.getByRole('button', {name}).click()

/**
 * Counts first and then expects one fewer, so it also works with sheets underneath. A sheet must
 * already be open when it is called.
 */
async function closeSheet(page: Page) {
  const sheets = page.getByRole('dialog')
  const open = await sheets.count()
  await pressBackdrop(page)
  await expect(sheets).toHaveCount(open - 1)
}

test('a note and a mark on a contract survive a reload', async ({page, wallet}) => {
  await show(page, 'ApprovalPopups')
  await press(page, '0xde7000...000005')
  await press(page, /^Address note/)
  const field = page.getByRole('textbox', {name: 'Address note'})
  // A note of nothing but a space is refused with a message, and the field stays open for the next
  // try.
  await field.fill(' ')
  await press(page, 'Confirm')
  await expect(page.getByText('Please input address note')).toBeVisible()
  await field.fill('My exchange')
  await press(page, 'Confirm')
  await expect(field).toBeHidden()
  await press(page, 'My mark: No mark')
  await page.getByRole('radio', {name: 'Blocked'}).click()
  await expect(page.getByRole('radio', {name: 'Blocked'})).toBeChecked()

  await wallet.reload()
  await show(page, 'ApprovalPopups')
  // Opened through another button than before the reload, and still expected to show the same note
  // and mark.
  await press(page, 'Known spender')
  await expect(page.getByRole('button', {name: 'Address note: My exchange'})).toBeInViewport()
  await expect(page.getByRole('button', {name: 'My mark: Blocked'})).toBeInViewport()
})

test('popups keep their warnings in view, and do not guess what a failed look-up would have said', async ({
  page,
  wallet: _,
}) => {
  const rows = page.getByRole('dialog').getByRole('listitem')
  await show(page, 'ApprovalPopups')

  await press(page, 'Spender, look-ups failed')
  // The list demands exactly these two rows in this order. The flag row below must therefore say
  // Unknown, not a reassuring No.
  await expect(rows.filter({hasNotText: 'Unknown'})).toHaveText([/^Address note/, /^My mark/])
  await expect(rows.filter({hasText: 'Flagged by Ferno'})).toBeVisible()
  await closeSheet(page)

  await press(page, 'View more')
  await expect(rows.last()).toHaveText(/^Flagged by Ferno\s*Yes$/)
  // The full ratio means that the warning is seen without scrolling, although it is the last row.
  await expect(rows.last()).toBeInViewport({ratio: 1})
  await closeSheet(page)

  await press(page, 'Hostile receiver')
  for (const warning of ['Not on this chain', 'Not a deposit address', 'not supported', 'Not on my whitelist']) {
    await expect(rows.getByText(warning)).toBeInViewport({ratio: 1})
  }
})

test('a finding that comes late is shown, can be ignored, and the choice undone', async ({page, wallet: _}) => {
  await show(page, 'ApprovalFindings')
  await page.getByRole('switch', {name: 'Late finding'}).click()
  // The parent of the text ties the buttons below to this one finding.
  const cell = page.getByText('Scam address').locator('..')
  await cell.getByRole('button', {name: 'Risk Details: Danger'}).click()
  await press(page, 'Ignore Alert')
  // The sheet must be gone before the cell is pressed again.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await cell.getByRole('button', {name: 'Risk Details: Ignored'}).click()
  await press(page, 'Alert Ignored, Tap to Undo')
  await expect(cell.getByRole('button', {name: 'Risk Details: Danger'})).toBeVisible()
})
