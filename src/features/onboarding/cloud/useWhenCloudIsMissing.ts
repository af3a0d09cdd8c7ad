import {useEffect, useEffectEvent} from 'react'
import {detectCloudIsAvailable} from '@/core/backup/cloudBackups'
import {reportError} from '@/platform/crashReports'
import {useVisit} from '@/ui/hooks/useVisit'

/** Asks once, when the view opens. Only iOS can lack its cloud. */
export function useWhenCloudIsMissing(onMissing: () => void) {
  const getVisit = useVisit()
  const ask = useEffectEvent(async () => {
    const visit = getVisit()
    const isAvailable = await detectCloudIsAvailable()
    if (!isAvailable && !visit.aborted) onMissing()
  })
  useEffect(() => void ask().catch(reportError), [])
}
