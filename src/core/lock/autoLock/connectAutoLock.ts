import {keyringService} from '@/core/container'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {onAppState} from '@/platform/appState'
import {reportError} from '@/platform/crashReports'
import {autoLockEvent, handleLock, handleUnlock, refreshAutolockTimeout, timeOutIfOverdue} from '../apisAutoLock'
import type {AutoLockTimeoutEvent} from './makeApisAutoLock'
import {requestLockWalletAndBackToUnlockScreen} from './requestLockWalletAndBackToUnlockScreen'

const isAtUnlock = () => getLatestNavigationName() === RootNames.Unlock

/** Every sign of activity calls this, many times a second. Trying passwords is no activity. */
export const restartAutoLock = throttle(() => {
  if (!isAtUnlock()) refreshAutolockTimeout()
}, 750)

function lockOnTimeout({delayLock}: AutoLockTimeoutEvent) {
  if (isAtUnlock()) delayLock()
  else void requestLockWalletAndBackToUnlockScreen().catch(reportError)
}

/** From now on the timer follows the wallet, and the wallet the timer. */
export function connectAutoLock() {
  keyringService.on('unlock', handleUnlock)
  keyringService.on('lock', handleLock)
  autoLockEvent.on('triggerRefresh', restartAutoLock)
  autoLockEvent.on('timeout', lockOnTimeout)
  onAppState(state => {
    if (state === 'active') timeOutIfOverdue()
  })
}

/** Runs at the first call. Calls within the time after it become one, at its end. */
function throttle(run: () => void, ms: number): () => void {
  let isQuiet = true
  let isCalled = false

  function start() {
    isQuiet = false
    isCalled = false
    run()
    setTimeout(end, ms)
  }
  function end() {
    isQuiet = true
    if (isCalled) start()
  }

  return () => {
    isCalled = true
    if (isQuiet) start()
  }
}
