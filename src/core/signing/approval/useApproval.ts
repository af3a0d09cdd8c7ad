import {createContext, use} from 'react'
import {notificationService} from '@/core/container'
import {EVENT_ACTIVE_WINDOW, eventBus} from '@/core/foundation/events/eventBus'
import {isRecord} from '@/core/foundation/isRecord'
import type {ApprovalTask} from '@/core/provider/approval/ApprovalTask'
import {useApprovalPopup} from './useApprovalPopup'

/** What a page hears when the person cancels. */
export const USER_REJECTED = 'User rejected the request.'
/** What it hears when the person gives up waiting for a signature. */
export const WAIT_CANCELLED = 'user cancel'

export const OwnApprovalContext = createContext<ApprovalTask | null>(null)

/** The approval that the screen around was opened for. It stays the same when the queue moves on. */
export function useOwnApproval(): ApprovalTask {
  const approval = use(OwnApprovalContext)
  if (!approval) throw new Error('Only the screen of an approval can answer it')
  return approval
}

/**
 * Answers the screen's own approval, once: a second or late answer never reaches the next request. With `stay` the
 * sheets stay as they are.
 */
export function useApproval() {
  const {id} = useOwnApproval()
  const {showPopup, closePopup, enablePopup} = useApprovalPopup()
  const isCurrent = () => notificationService.currentApproval?.id === id

  /** Nothing when it is not the current one any more. */
  async function getApproval() {
    return isCurrent() ? notificationService.currentApproval : null
  }

  /** `forceReject` turns the answer into a cancellation. */
  async function resolveApproval(data?: unknown, stay = false, forceReject = false) {
    if (!isCurrent()) return
    notificationService.resolveApproval(data, forceReject, id)
    if (stay) return
    const windowId = notificationService.notifyWindowId
    const handsOver = !forceReject && isRecord(data) && enablePopup(data.type)
    // By then the request has queued its waiting screen.
    setTimeout(() => {
      const wait = notificationService.currentApproval
      if (handsOver && wait) return showPopup(() => void reject(wait.id, closePopup, {message: WAIT_CANCELLED}))
      closePopup()
      eventBus.emit(EVENT_ACTIVE_WINDOW, windowId)
    })
  }

  /** `isInternal`: the app has failed, the person did not refuse. */
  function rejectApproval(message?: string, stay = false, isInternal = false) {
    return reject(id, closePopup, {message, stay, isInternal})
  }

  return [getApproval, resolveApproval, rejectApproval] as const
}

interface Rejection {
  message?: string
  stay?: boolean
  isInternal?: boolean
}

async function reject(id: string, closePopup: () => void, {message, stay, isInternal}: Rejection) {
  const {currentApproval, notifyWindowId} = notificationService
  // With an empty queue there is nothing to reject, but the sheets still have to close.
  if (currentApproval && currentApproval.id !== id) return
  closePopup()
  await notificationService.rejectApproval(message, stay, isInternal, id)
  if (!stay) eventBus.emit(EVENT_ACTIVE_WINDOW, notifyWindowId)
}
