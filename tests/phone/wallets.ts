import {setTimeout as pause} from 'node:timers/promises'
import {expect} from 'vitest'
import type {PatientPerson} from './patientPerson'

export const PASSWORD = 'correct horse'
export const PASSWORD_PROMPT = 'Enter the Password to Confirm'
export const ADDRESS = /^0x\w+\.\.\.\w+$/
/** The local network gives play money to an address whose balance is read. */
export const TOTAL = /^\$[\d,]{6,}/

/** The app takes a second sheet that comes within 200 ms for a double tap. */
export const pauseBetweenSheets = () => pause(250)

/** Gives the new address, as screens shorten it, and stops where its seed phrase is to be backed up. */
export async function createWallet(person: PatientPerson) {
  await person.press('Create New Wallet')
  const address = await person.see(ADDRESS)
  await person.press('Continue')
  await choosePassword(person)
  return address
}

/** Takes the offer to open the wallet by the phone's sensor from now on. */
export async function importKey(person: PatientPerson, key: string, offer: string) {
  for (const label of ['I already have a wallet', 'Private Key']) await person.press(label)
  await person.type('Enter your private Key', key)
  await person.press('Confirm')
  await person.press(offer)
  await choosePassword(person)
  await person.press('Done')
  await person.see(/^Total Balance$/)
}

async function choosePassword({press, type}: PatientPerson) {
  for (const field of ['New Password', 'Confirm Password']) await type(field, PASSWORD)
  await press('Continue')
}

export async function backUpByHand({press, see, texts}: PatientPerson) {
  for (const label of ['Manual Backup', 'Confirm', 'Tap to reveal your seed phrase']) await press(label)
  await see(/Saved the Phrase/)
  const words = texts().filter((_, at, all) => /^\d+\.$/.test(all[at - 1] ?? ''))
  await press("I've Saved the Phrase")
  for (const [position] of (await see(/#\d+, /)).matchAll(/\d+/g)) await press(words[Number(position) - 1] ?? '')
  await press('Verify')
  await press('Done')
  await see(/^Total Balance$/)
}

export async function unlock({press, type}: PatientPerson) {
  await type('Enter your password', PASSWORD)
  await press('Unlock')
}

/** What the first phone saves on Google's drive opens on a second one. */
export async function restoreFromDrive(first: PatientPerson, second: PatientPerson) {
  const address = await createWallet(first)
  await first.press('Google Drive Backup')
  await confirmPassword(first)
  await first.see(/^Backup Successful$/)

  for (const label of ['I already have a wallet', 'Restore from Google Drive']) await second.press(label)
  await second.see(/^Seed Phrase 1$/)
  await pauseBetweenSheets()
  await second.press('Confirm')
  await confirmPassword(second)
  await choosePassword(second)
  await second.see(/Imported successfully/)
  expect(await second.see(ADDRESS)).toBe(address)
}

async function confirmPassword({press, type}: PatientPerson) {
  await type(PASSWORD_PROMPT, PASSWORD)
  await press('Confirm')
}
