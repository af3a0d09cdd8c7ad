/*
 * Gives a component the shared lock state together with a way to read it anew and a sign that such
 * a read is running.
 */
import {useAtomValue, useSetAtom} from 'jotai'
import {useEffect, useRef, useState} from 'react'
import {reportError} from '@/platform/crashReports'
import type {LockInfo} from '../password/PasswordStatus'
import {appLockStateAtom, loadLockInfoAtom, usePasswordStatus} from './appLockState'

export function useLoadLockInfo({autoFetch = false}: {autoFetch?: boolean} = {}) {
  const lockInfo = useAtomValue(appLockStateAtom)
  const {isUseBuiltinPwd, isUseCustomPwd} = usePasswordStatus()
  const load = useSetAtom(loadLockInfoAtom)
  // A ref changes at once, whereas state would still look idle to a second call before the next
  // render.
  const isRunning = useRef(false)
  const [isLoading, setIsLoading] = useState(false)

  /** Nothing while another one runs, and when the state could not be read: screens then keep what they know. */
  async function fetchLockInfo(): Promise<LockInfo | undefined> {
    if (isRunning.current) return undefined
    isRunning.current = true
    setIsLoading(true)
    // Catching here ensures that the two resets below run after a failure too.
    const info = await load().catch(error => {
      reportError(error)
      return undefined
    })
    isRunning.current = false
    setIsLoading(false)
    return info
  }

  useEffect(() => {
    // Calls load directly, so isLoading stays false and fetchLockInfo is not held back meanwhile.
    if (autoFetch) void load().catch(reportError)
  }, [autoFetch, load])

  return {isLoading, isUseBuiltinPwd, isUseCustomPwd, lockInfo, fetchLockInfo}
}
