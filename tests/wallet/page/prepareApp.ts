/*
 * Registers the test page's own screens, fills the wallet as the page's options ask, and only then
 * sets `globalThis.ferno`, so whoever waits for that global finds the wallet filled.
 */
import {firstScreens} from '@/app/firstScreens'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import * as reach from './ferno'
import {fillWallet} from './fillWallet'
import {GuardedHome} from './GuardedHome'
import {StageScreen} from './StageScreen'
import {STAGE_ROUTE} from './stage'

/** Runs after the services were built and before the first screen. */
export async function prepareApp() {
  Object.assign(firstScreens, {Home: () => GuardedHome, [STAGE_ROUTE]: () => StageScreen})
  if (!globalThis.fernoWalletOptions.recovers) recovery.stop()
  await fillWallet(globalThis.fernoWalletOptions)
  globalThis.ferno = reach
}
