import {useEffect, useEffectEvent} from 'react'
import {detectCloudIsAvailable} from '@/core/backup/cloudBackups'
import {reportError} from '@/platform/crashReports'

/** Asks once, when the view opens. Only iOS can lack its cloud. */
export function useWhenCloudIsMissing(onMissing: () => void) {
  const tell = useEffectEvent(onMissing)
  useEffect(() => {
    let isOpen = true
    detectCloudIsAvailable().then(isAvailable => isOpen && !isAvailable && tell(), reportError)
    return () => {
      isOpen = false
    }
  }, [])
}
