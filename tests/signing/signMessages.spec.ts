/*
 * Lets a site ask for signatures of texts and typed data, and checks that what comes back recovers
 * the address that was asked to sign. Signing takes two presses, Sign and then Confirm, which
 * `signAndConfirm` joins. Requests made through `askToSign` return their answer directly, while
 * those started by a button of the site are read from its page with `shownSignature`. Other tests
 * hold or falsify the server's explanation of a request and check whether Sign waits, must be
 * unlocked by ignoring, or is not offered.
 */
import type {Page, Route} from '@playwright/test'
import {type Hex, recoverMessageAddress, recoverTypedDataAddress} from 'viem'
import {domain, ORDER, TEXT} from '../../local-network/dapps/pages/samples'
import {sheetButton} from '../steps/buttons'
import {holdLongTimers} from '../steps/holdLongTimers'
import type {Dapp} from '../wallet/Dapp'
import {ADDRESSES, expect, test} from '../walletTest'

const REFUSED = {error: {code: 4001, message: 'User rejected the request.'}}

/**
 * `personal_sign` takes the text first and the address second, the reverse of `eth_sign`.
 */
const askToSign = (dapp: Dapp, text: string) => dapp.request('personal_sign', [text, ADDRESSES.seed])

async function signAndConfirm(page: Page) {
  await sheetButton(page, 'Sign').click()
  await sheetButton(page, 'Confirm').click()
}

/**
 * viem recovers a mixed-case address, whereas `ADDRESSES` is compared in lower case.
 */
async function signerOf(message: string, signature: unknown) {
  return (await recoverMessageAddress({message, signature: signature as Hex})).toLowerCase()
}

async function shownSignature(dapp: Dapp) {
  // 130 hex digits are the 65 bytes of a signature: 32 for r, 32 for s and 1 for v. An error text
  // does not match, and the check waits until the result has arrived.
  await expect(dapp.result).toHaveText(/^0x[0-9a-f]{130}$/)
  return (await dapp.result.textContent()) as Hex
}

test('a text and typed data are shown, and their signatures recover the account', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'key'})
  await dapp.press('Sign text')
  await expect(page.getByText(TEXT)).toBeVisible()
  await signAndConfirm(page)
  expect(await signerOf(TEXT, await shownSignature(dapp))).toBe(ADDRESSES.key)
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await dapp.press('Sign typed data')
  await expect(page.getByText('"goods": "tea"')).toBeVisible()
  await signAndConfirm(page)
  // The earlier signature has the same form and may still be on the page, so the sheet must be
  // gone before the result is read.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  const signature = await shownSignature(dapp)
  const signer = await recoverTypedDataAddress({...ORDER, domain: domain(1), primaryType: 'Order', signature})
  expect(signer.toLowerCase()).toBe(ADDRESSES.key)
})

test.describe('in the moment after Sign', () => {
  test.beforeEach(({page}) => holdLongTimers(page, 300))

  test('the second of two taps does not confirm', async ({page, wallet}) => {
    const dapp = await wallet.openDapp({connected: 'key'})
    await dapp.press('Sign text')
    // Confirm follows Sign, so the second click could land on it. The approval must still be
    // waiting afterwards.
    await sheetButton(page, 'Sign').dblclick()
    await expect(sheetButton(page, 'Confirm')).toBeEnabled()
    const waiting = await page.evaluate(
      () => ferno.services.notificationService.currentApproval?.data.approvalComponent,
    )
    expect(waiting).toBe('SignText')
  })
})

test('a theft holds Sign back until it is ignored, for that request only', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({dapp: 'airdrop', connected: 'seed'})
  const alert = page.getByText('Please process the alert before signing')
  await dapp.press('Steal by permit')
  await expect(alert).toBeVisible()
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
  await sheetButton(page, 'Ignore all').click()
  await expect(alert).toBeHidden()
  await signAndConfirm(page)
  await shownSignature(dapp)
  await expect(page.getByRole('dialog')).toHaveCount(0)

  // The very same request is sent again: having ignored its finding once must not be remembered.
  await dapp.press('Steal by permit')
  await expect(alert).toBeVisible()
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
})

test('of two queued requests each gets its own answer', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  const first = askToSign(dapp, 'The first one')
  await expect(page.getByText('The first one')).toBeVisible()
  const second = askToSign(dapp, 'The second one')
  // The first is signed only when the second is already queued, since a mix-up of answers needs
  // both at once. The second is then refused, so a swapped answer would be noticed.
  await page.waitForFunction(() => ferno.services.notificationService.approvals.length === 2)

  await signAndConfirm(page)
  expect(await signerOf('The first one', (await first).result)).toBe(ADDRESSES.seed)
  await expect(page.getByText('The second one')).toBeVisible()
  await expect(sheetButton(page, 'Sign')).toBeEnabled()
  await sheetButton(page, 'Cancel').click()
  expect(await second).toEqual(REFUSED)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('Sign waits for the explanation, but a failed parse does not hold it back', async ({page, wallet, world}) => {
  // Without `times`, this keeps hold of later parse requests too, but only the first settles the
  // promise. It is registered before the text is sent, so the request cannot slip past.
  const parse = new Promise<Route>(hold => void page.route(`${world.apiUrl}/v1/engine/action/parse_text*`, hold))
  const answer = askToSign(await wallet.openDapp({connected: 'seed'}), 'Hello there')
  const heldParse = await parse
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
  // For a plain text the failure merely ends the wait. With typed data a failed parse counts as a
  // finding and has to be ignored first.
  await heldParse.abort()
  await expect(page.getByText('Hello there')).toBeVisible()
  await signAndConfirm(page)
  expect(await signerOf('Hello there', (await answer).result)).toBe(ADDRESSES.seed)
})

test('typed data that could not be parsed holds Sign until it is ignored', async ({page, wallet, world}) => {
  await world.control.answer({path: '/v1/engine/action/parse_common', status: 500})
  const dapp = await wallet.openDapp({connected: 'key'})
  await dapp.press('Sign typed data')
  await expect(page.getByText('Failed to load')).toBeVisible()
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
  await sheetButton(page, 'Ignore all').click()
  await expect(sheetButton(page, 'Sign')).toBeEnabled()
})

test('an explanation that fails ends in a message and Cancel', async ({page, wallet, world}) => {
  // The reply succeeds but its action has no data, so the failure arises after parsing. Unlike a
  // status 500, it leaves no way to ignore and sign.
  await world.control.answer({
    path: '/v1/engine/action/parse_common',
    body: {action: {type: 'multi_actions', data: null}},
  })
  const dapp = await wallet.openDapp({connected: 'seed'})
  await dapp.press('Sign permit')
  await expect(page.getByText('The security check is not available')).toBeVisible()
  await sheetButton(page, 'Cancel').click()
  await expect(dapp.result).toContainText('error 4001')
})

test.describe('in a wallet with a password', () => {
  test.use({walletOptions: {password: 'correct horse'}})

  test('the time of the press decides whether it is asked for, and a wrong one does not count', async ({
    page,
    wallet,
  }) => {
    const dapp = await wallet.openDapp({connected: 'seed'})
    const answer = askToSign(dapp, 'Hello there')
    await sheetButton(page, 'Sign').click()
    await expect(sheetButton(page, 'Confirm')).toBeEnabled()
    // Eleven minutes pass between Sign and Confirm, so the password is due at the second press.
    // The wrong one tried here must not renew the time of the last unlock.
    await page.evaluate(async () => {
      const {now} = Date
      Date.now = () => now() + 11 * 60_000
      await ferno.apisLock.unlockWalletWithUpdateUnlockTime('wrong')
    })

    const field = page.getByRole('dialog').getByRole('textbox')
    await sheetButton(page, 'Confirm').click()
    await expect(field).toBeVisible()
    // Both the sheet and the password prompt have a Cancel; the last one is the prompt's. It
    // closes only the prompt, and the request can still be confirmed.
    await sheetButton(page, 'Cancel').last().click()
    await expect(field).toBeHidden()
    await sheetButton(page, 'Confirm').click()
    await field.fill('correct horse')
    await field.press('Enter')
    expect(await signerOf('Hello there', (await answer).result)).toBe(ADDRESSES.seed)

    // The right password has renewed the time, so this request goes through with no prompt.
    const next = askToSign(dapp, 'Once more')
    await expect(page.getByText('Once more')).toBeVisible()
    await signAndConfirm(page)
    expect(await signerOf('Once more', (await next).result)).toBe(ADDRESSES.seed)
  })
})
