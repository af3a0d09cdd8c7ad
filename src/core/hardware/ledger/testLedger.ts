import {simulatedLedger} from '@/platform/ledger/simulatedLedger'
import type {Answer} from '@/platform/simulatedDevices/SimulatedDevice'
import {answeredOn, untilAsked} from '../testRequests'

export const LEDGER_ID = 'simulated-ledger'

/** Switched on and unlocked, with its own seed, in its Ethereum app. */
export function resetLedger() {
  simulatedLedger.set({isOn: true, isLocked: false, hasOtherSeed: false})
  simulatedLedger.run('Ethereum')
}

export const untilLedgerAsks = () => untilAsked(simulatedLedger)

export const answered = <Result>(outcome: Promise<Result>, answer?: Answer) =>
  answeredOn(simulatedLedger, outcome, answer)
