import {provideBuffer} from '../buffer'
import type {LedgerLibrary} from './LedgerLibrary'

export type {LedgerLibrary, LedgerSession} from './LedgerLibrary'

/** Fetches the heavy library. Off the phone its real client talks to a simulated device. */
export async function loadLedger(): Promise<LedgerLibrary> {
  await provideBuffer()
  return (await import('./overSimulation')).ledgerLibrary
}
