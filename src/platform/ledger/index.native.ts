/*
 * Loads the Bluetooth client only on demand, after `provideBuffer` has finished.
 */
import {provideBuffer} from '../buffer'
import type {LedgerLibrary} from './LedgerLibrary'

export type {LedgerLibrary, LedgerSession} from './LedgerLibrary'

export async function loadLedger(): Promise<LedgerLibrary> {
  await provideBuffer()
  return (await import('./overBluetooth')).ledgerLibrary
}
