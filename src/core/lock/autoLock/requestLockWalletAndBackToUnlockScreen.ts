import {getLatestNavigationName, navigate, replaceToFirst} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {getFernoLockInfo, isUnlocked, lockWallet} from '../apisLock'

const BROWSER_ROUTES: readonly (string | undefined)[] = [RootNames.BrowserScreen, RootNames.BrowserManageScreen]

/** Does nothing in a wallet without a password of its own: nobody could unlock it. */
export async function requestLockWalletAndBackToUnlockScreen(): Promise<{canLockWallet: boolean}> {
  if (!(await getFernoLockInfo()).isUseCustomPwd) return {canLockWallet: false}
  const canLockWallet = isUnlocked()
  if (canLockWallet) await lockWallet()
  replaceToFirst(RootNames.Unlock, {})
  // The unlock screen stands beside the browser's own stack.
  if (BROWSER_ROUTES.includes(getLatestNavigationName())) navigate(RootNames.StackMain)
  return {canLockWallet}
}
