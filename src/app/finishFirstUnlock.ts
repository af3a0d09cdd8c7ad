import {securityEngineService} from '@/core/container'
import {initLedgerKeyring} from '@/core/hardware/ledger/initLedgerKeyring'
import {initOneKeyKeyring} from '@/core/hardware/onekey/apiOneKey'

let finished: Promise<void> | undefined

/** What only an unlocked wallet needs, once. After a failure the next unlock tries again. */
export function finishFirstUnlock(): Promise<void> {
  finished ??= securityEngineService
    .init()
    .then(initApis)
    .catch(error => {
      finished = undefined
      throw error
    })
  return finished
}

async function initApis() {
  await Promise.all([initLedgerKeyring(), initOneKeyKeyring()])
}
