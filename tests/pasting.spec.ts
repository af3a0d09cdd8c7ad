import {expect, test} from '@playwright/test'
import {serveRoot} from './serveRoot'

let server: Awaited<ReturnType<typeof serveRoot>>
test.beforeAll(async () => {
  server = await serveRoot('gallery')
})
test.afterAll(() => server.close())

test('a pasted secret leaves the clipboard, but only when somebody takes it', async ({page}) => {
  await page.goto(server.url)
  const copy = (text: string) => page.evaluate(copied => navigator.clipboard.writeText(copied), text)
  const copied = () => page.evaluate(() => navigator.clipboard.readText())
  const pieces = page.getByTestId('Importing')
  const box = pieces.getByRole('textbox')
  const pasteIntoBox = pieces.getByRole('button', {name: 'Paste'}).first()
  const pasteButton = pieces.getByRole('button', {name: 'Paste'}).last()

  await box.fill('typed')
  await copy('')
  await pasteIntoBox.click()
  await expect(box).toHaveValue('typed')
  await copy('first secret')
  await pasteIntoBox.click()
  await expect(page.getByText('clipboard cleared')).toBeVisible()
  await expect(box).toHaveValue('first secret')
  expect(await copied()).toBe('')

  await copy('makes the box busy')
  await pasteButton.click()
  await expect.poll(copied).toBe('')
  await copy('second secret')
  await expect(pasteIntoBox).toBeDisabled()
  await pasteIntoBox.dispatchEvent('click')
  await expect(box).toHaveValue('first secret')
  expect(await copied()).toBe('second secret')
})
