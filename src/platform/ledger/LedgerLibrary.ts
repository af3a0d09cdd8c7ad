import type Eth from '@ledgerhq/hw-app-eth'
import type {ledgerService} from '@ledgerhq/hw-app-eth'
import type {AdapterState, NearbyDevice} from '../bluetooth/Bluetooth'

/** An open connection, with the client of the device's Ethereum app on it. */
export interface LedgerSession {
  eth: Eth
  transport: Pick<Eth['transport'], 'send' | 'close'>
}

/** The maker's client, and the way to the devices. Functions that listen give the function that ends it. */
export interface LedgerLibrary {
  resolveTransaction: (typeof ledgerService)['resolveTransaction']
  /** Tells the present state first. */
  observeState(onState: (state: AdapterState) => void): () => void
  /** May report a device more than once. */
  listen(onFound: (device: NearbyDevice) => void, onFailure: (error: unknown) => void): () => void
  /** A device that is connected already is not connected anew. */
  open(deviceId: string, timeoutMs?: number): Promise<LedgerSession>
  /** Cuts the connection at once. What the device was asked fails. */
  disconnect(deviceId: string): Promise<void>
}
