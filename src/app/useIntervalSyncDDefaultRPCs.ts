import {useEffect} from 'react'
import {customRPCService} from '@/core/container'

const PERIOD_MS = 1_200_000

/** Keeps the list of public nodes fresh while the app stays open. */
export function useIntervalSyncDDefaultRPCs() {
  useEffect(() => {
    const timer = setInterval(() => void customRPCService.syncDefaultRPC(false), PERIOD_MS)
    return () => clearInterval(timer)
  }, [])
}
