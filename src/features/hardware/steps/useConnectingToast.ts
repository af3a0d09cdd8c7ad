import {useEffect} from 'react'
import {toastIndicator} from '@/ui/toast/toast'

/** Shows "Connecting" for as long as `isShown` is true, and no longer than its sheet. */
export function useConnectingToast(isShown: boolean) {
  useEffect(() => (isShown ? toastIndicator('Connecting') : undefined), [isShown])
}
