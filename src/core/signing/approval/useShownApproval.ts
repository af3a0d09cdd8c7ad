import {useEffect, useState} from 'react'
import {notificationService} from '@/core/container'
import {EVENT_ACTIVE_WINDOW, eventBus} from '@/core/foundation/events/eventBus'
import {removeGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'

/**
 * The approval that a sheet shows: the one that was current when it opened. The queue's own window goes on to the next
 * after each answer, and closes after the last. A popup or a closing window does not, or a request would show twice.
 */
export function useShownApproval(sheetId: string) {
  const [shown, setShown] = useState(() => ({approval: notificationService.getApproval(), followsAnother: false}))

  useEffect(() => {
    function showNext(windowId: string | null) {
      if (windowId !== sheetId || notificationService.notifyWindowId !== sheetId) return
      const approval = notificationService.getApproval()
      setShown({approval, followsAnother: true})
      if (!approval) void removeGlobalBottomSheetModal(sheetId)
    }
    eventBus.on(EVENT_ACTIVE_WINDOW, showNext)
    return () => void eventBus.off(EVENT_ACTIVE_WINDOW, showNext)
  }, [sheetId])

  return shown
}
