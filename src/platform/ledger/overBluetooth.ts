/*
 * Fits the maker's Bluetooth transport and Ethereum client to `LedgerLibrary`. Each subscription
 * is wrapped in a function that ends it, and `open` puts a new `Eth` on the transport it receives.
 */
import Eth, {ledgerService} from '@ledgerhq/hw-app-eth'
import BleTransport from '@ledgerhq/react-native-hw-transport-ble'
import {BleManager} from 'react-native-ble-plx'
import type {LedgerLibrary} from './LedgerLibrary'

export const ledgerLibrary: LedgerLibrary = {
  resolveTransaction: ledgerService.resolveTransaction,

  // The transport's own `observeState` cannot be ended. Its manager and this one are the same object.
  observeState(onState) {
    // True asks for the present state at once, as `LedgerLibrary` promises.
    const subscription = new BleManager().onStateChange(onState, true)
    return () => subscription.remove()
  },

  listen(onFound, onFailure) {
    const subscription = BleTransport.listen({
      // Events other than `add` are ignored.
      next: ({type, descriptor}) => type === 'add' && onFound({id: descriptor.id, name: descriptor.name}),
      error: onFailure,
      complete() {},
    })
    return () => subscription.unsubscribe()
  },

  async open(deviceId, timeoutMs) {
    const transport = await BleTransport.open(deviceId, timeoutMs)
    return {transport, eth: new Eth(transport)}
  },

  disconnect: deviceId => BleTransport.disconnectDevice(deviceId),
}
