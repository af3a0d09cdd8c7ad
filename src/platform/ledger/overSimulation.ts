/*
 * Puts the real `Eth` client on a transport that hands each request to `simulatedLedger` and wraps
 * its answer in a `Buffer`. There is one device with a fixed id, and it can be found and opened
 * only while it is on.
 */
import Eth, {ledgerService} from '@ledgerhq/hw-app-eth'
import Transport from '@ledgerhq/hw-transport'
import {showDevice} from '../simulatedDevices'
import type {LedgerLibrary} from './LedgerLibrary'
import {disconnectedError, simulatedLedger} from './simulatedLedger'

const NEARBY = {id: 'simulated-ledger', name: 'Ledger (simulated)'}

class SimulatedTransport extends Transport {
  override async exchange(apdu: Buffer): Promise<Buffer> {
    return Buffer.from(await simulatedLedger.exchange(apdu))
  }
}

export const ledgerLibrary: LedgerLibrary = {
  resolveTransaction: ledgerService.resolveTransaction,

  observeState(onState) {
    onState('PoweredOn')
    return () => {}
  },

  listen(onFound) {
    showDevice(simulatedLedger)
    const look = () => simulatedLedger.isOn && onFound(NEARBY)
    // A device that is off now is looked for again at each change, so it may be reported
    // repeatedly.
    simulatedLedger.on('change', look)
    look()
    return () => void simulatedLedger.off('change', look)
  },

  async open(deviceId) {
    showDevice(simulatedLedger)
    if (deviceId !== NEARBY.id || !simulatedLedger.isOn) throw disconnectedError()
    const transport = new SimulatedTransport()
    return {transport, eth: new Eth(transport)}
  },

  async disconnect(deviceId) {
    // Ends an open question, which then fails as a lost connection.
    if (deviceId === NEARBY.id) simulatedLedger.answer('interrupted')
  },
}
