import PQueue from 'p-queue'
import {keyringService} from '@/core/container'
import {hdPathTypeOf, type LedgerHDPathType} from '@/core/keyring/seed/hdPaths'
import {importFromDevice, importUnlessKnown} from '../importFromDevice'
import {type AppCheck, checkEthApp} from './checkEthApp'
import {initLedgerKeyring} from './initLedgerKeyring'
import type {LedgerKeyring} from './LedgerKeyring'
import {describeLedgerFailure} from './ledgerErrors'

const CHECK_TIMEOUT_MS = 1000
/** An import runs before the reads of a list that are still waiting. */
const URGENT = 1

/** A Ledger answers one question at a time. */
const deviceQueue = new PQueue({concurrency: 1})

function inTurn<Result>(task: (keyring: LedgerKeyring) => Promise<Result>, priority = 0): Promise<Result> {
  return deviceQueue.add(async () => task(await initLedgerKeyring()), {priority})
}

/** After a failure the next try gets a fresh connection. */
function readInTurn<Result>(read: (keyring: LedgerKeyring) => Promise<Result>): Promise<Result> {
  return inTurn(keyring =>
    read(keyring).catch(error => {
      keyring.connection.disconnect()
      throw error
    }),
  )
}

async function setDeviceId(deviceId: string) {
  const {connection} = await initLedgerKeyring()
  connection.deviceId = deviceId
}

/**
 * Imports the first address of Ledger Live, and gives it; nothing when the wallet has it already. From then on
 * addresses are listed under the kind of path that was last chosen for this device.
 */
function importFirstAddress({retryCount = 1, visit}: {retryCount?: number; visit?: AbortSignal} = {}) {
  const attempt = () =>
    inTurn(async keyring => {
      const used = (await keyring.getCurrentUsedHDPathType()) ?? 'LedgerLive'
      keyring.setHDPathType('LedgerLive')
      return importFromDevice(keyring, 0).finally(() => keyring.setHDPathType(used))
    }, URGENT)
  return importUnlessKnown(attempt, retryCount, visit)
}

async function isConnected(address: string): Promise<[boolean, string?]> {
  const keyring = await initLedgerKeyring()
  const deviceId = keyring.getAccountInfo(address)?.deviceId
  if (!deviceId) return [false]
  const {connection} = keyring
  connection.deviceId = deviceId
  try {
    await connection.makeApp(CHECK_TIMEOUT_MS)
    return [true, deviceId]
  } catch {
    connection.disconnect()
    return [false, deviceId]
  }
}

async function connect(address: string, deviceId: string) {
  const keyring = await initLedgerKeyring()
  const {connection} = keyring
  connection.deviceId = deviceId
  await connection.makeApp().catch(cause => {
    connection.disconnect()
    throw new Error(describeLedgerFailure(cause), {cause})
  })
  keyring.fixDeviceId(address, deviceId)
  await keyringService.persistAllKeyrings()
}

/** What screens do with a Ledger, apart from signing. Indexes count from 0. */
export const apiLedger = {
  setDeviceId,
  isConnected,
  connect,
  importFirstAddress,
  importAddress: (index: number) => inTurn(keyring => importFromDevice(keyring, index), URGENT),
  checkEthApp: async (check: AppCheck) => checkEthApp((await initLedgerKeyring()).connection, check),
  cleanUp: async () => (await initLedgerKeyring()).connection.cleanUp(),
  getAddresses: (from: number, to: number) => readInTurn(keyring => keyring.getAddresses(from, to)),
  getCurrentAccounts: () => inTurn(keyring => keyring.getCurrentAccounts()),
  getInitialAccounts: () => inTurn(keyring => keyring.getInitialAccounts()),
  getHDPathType: async () => hdPathTypeOf((await initLedgerKeyring()).hdPath),
  setCurrentUsedHDPathType: (type: LedgerHDPathType) => inTurn(keyring => keyring.setCurrentUsedHDPathType(type)),
}
