import type {Page} from '@playwright/test'
import type {CloudFault} from '../../src/platform/cloud/Cloud'

export function press(page: Page, name: string) {
  return page.getByRole('button', {name, exact: true}).click()
}

/** The dialogs of the simulated cloud lie above the app. */
export function answerCloud(page: Page, name: 'Sign in' | 'Other account' | 'Cancel' | 'Upload' | 'Damage' | 'Fail') {
  return page.getByRole('alertdialog').getByRole('button', {name, exact: true}).click()
}

export function breakCloud(page: Page, fault: CloudFault) {
  return page.evaluate(fault => localStorage.setItem('ferno.simulation.cloudFault', fault), fault)
}

export async function confirmPassword(page: Page, password: string) {
  await page
    .getByLabel(/Enter (the|your) password/i)
    .and(page.locator('input'))
    .fill(password)
  // A list that is closing may still show its own Confirm.
  await page.getByRole('button', {name: 'Confirm', exact: true}).last().click()
}
