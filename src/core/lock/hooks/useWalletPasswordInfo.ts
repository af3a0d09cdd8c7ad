import {updateWalletPassword} from '../apisLock'
import {useLoadLockInfo} from './useLoadLockInfo'

export function useWalletPasswordInfo(options?: {autoFetch?: boolean}) {
  const {isLoading, lockInfo, fetchLockInfo, isUseCustomPwd} = useLoadLockInfo(options)

  /** Throws an error with the text to show. */
  async function updatePassword(current: string, next: string) {
    const {error} = await updateWalletPassword(current, next)
    await fetchLockInfo()
    if (error) throw new Error(error)
  }

  return {hasSetupCustomPassword: isUseCustomPwd, isLoading, lockInfo, fetchLockInfo, updatePassword}
}
