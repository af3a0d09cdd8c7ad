import {expect, test} from '../rootTest'

test.use({root: 'gallery'})

test('a pasted secret leaves the clipboard, but only when somebody takes it', async ({page}) => {
  await page.goto('/')
  const copy = (text: string) => page.evaluate(copied => navigator.clipboard.writeText(copied), text)
  const copied = () => page.evaluate(() => navigator.clipboard.readText())
  const pieces = page.getByTestId('Importing')
  const box = pieces.getByRole('textbox')
  const pasteIntoBox = pieces.getByRole('button', {name: 'Paste'}).first()
  const pasteButton = pieces.getByRole('button', {name: 'Paste'}).last()

  await box.fill('typed')
  await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(1, 1)
    canvas.getContext('2d')
    await navigator.clipboard.write([new ClipboardItem({'image/png': canvas.convertToBlob()})])
  })
  await pasteIntoBox.click()
  await expect(box).toHaveValue('typed')
  const kinds = await page.evaluate(async () => (await navigator.clipboard.read()).flatMap(({types}) => types))
  expect(kinds).toEqual(['image/png'])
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
