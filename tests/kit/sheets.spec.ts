import type {Page} from '@playwright/test'
import {expect, test} from '../rootTest'

test.use({root: 'gallery'})

test.beforeEach(async ({page}) => {
  await page.goto('/')
  await page.getByTestId('Sheets').scrollIntoViewIfNeeded()
})

test('sheets stack, and the person dismisses them one by one', async ({page}) => {
  const below = page.getByRole('heading', {name: 'Seed phrase'})
  const above = page.getByText('A classic sheet')
  await page.getByTestId('Sheets').getByText('Description', {exact: true}).click()
  await press(page, 'Open another')
  await expect(above).toBeInViewport()
  const behind = page.getByRole('button', {name: 'Secret'})
  await expect(behind).toHaveCount(0)
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await expect(page.getByRole('slider')).toHaveCount(0)
  await standsStill(page)

  await page.keyboard.press('Escape')
  await expect(above).toBeHidden()
  await expect(below).toBeInViewport()
  await press(page, 'Open another')
  await expect(above).toBeInViewport()
  await standsStill(page)
  await page.mouse.click(195, 40)
  await expect(above).toBeHidden()
  await expect(below).toBeInViewport()

  await drag(page, {from: 185, to: 800})
  await expect(below).toBeHidden()
  await expect(behind).toBeVisible()
})

test('a removed sheet leaves the one above it open', async ({page}) => {
  await press(page, 'Two classic')
  const above = page.getByText('A classic sheet')
  await expect(above).toBeInViewport()
  await expect(page.getByText('Gone in a second')).toBeHidden()
  await expect(above).toBeInViewport()
})

test('a secret sheet forbids screen capture until the lock has closed it', async ({page}) => {
  await press(page, 'Secret')
  await expect(page.getByText('Screen capture is forbidden')).toBeAttached()
  await press(page, 'Lock the wallet')
  await expect(page.getByRole('heading', {name: 'Seed phrase'})).toBeHidden()
  await expect(page.getByText('Screen capture is allowed')).toBeVisible()
})

test('a sheet opens at its first height, also when that is not the lowest', async ({page}) => {
  await press(page, 'Two heights')
  await expect.poll(() => topOfSheet(page)).toBe(844 - 400)
  await press(page, 'Lower')
  await expect.poll(() => topOfSheet(page)).toBe(844 - 285)
})

test('a field that takes the focus at once leaves its sheet in place, and the title can drag it', async ({page}) => {
  await press(page, 'Of the screen')
  await expect.poll(() => topOfSheet(page)).toBe(544)
  // Not even for a moment: a press at that time would miss its button.
  const topAfterScroll = await page.getByTestId('sheet').evaluate(sheet => {
    sheet.scrollIntoView({block: 'start'})
    return sheet.getBoundingClientRect().top
  })
  expect(topAfterScroll).toBe(544)
  await expect(page.getByRole('slider')).toHaveCount(0)
  await drag(page, {from: 590, to: 200})
  await expect.poll(() => topOfSheet(page)).toBeCloseTo(844 * 0.2, 0)
})

function press(page: Page, name: string) {
  return page.getByText(name, {exact: true}).click()
}

async function topOfSheet(page: Page) {
  const box = await page.getByTestId('sheet').boundingBox()
  return box?.y
}

async function drag(page: Page, {from, to}: {from: number; to: number}) {
  await standsStill(page)
  await page.mouse.move(195, from)
  await page.mouse.down()
  await page.mouse.move(195, to, {steps: 20})
  await page.mouse.up()
}

/** A sheet that still opens is nowhere near its place. */
async function standsStill(page: Page) {
  const last = () => page.getByTestId('sheet').last().boundingBox()
  await expect(async () => {
    const before = await last()
    await page.waitForTimeout(50)
    expect(await last()).toEqual(before)
  }).toPass()
}
