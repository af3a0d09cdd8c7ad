import {useState} from 'react'
import {notificationService} from '@/core/container'
import {useCommonPopupView} from './useCommonPopupView'

/** Cancel of an approval. For a site that keeps asking it opens a popup with further choices instead. */
export function useCancelButton(popup: 'CANCEL_APPROVAL' | 'CANCEL_CONNECT', onCancel: () => void) {
  const {setData, activePopup} = useCommonPopupView()
  const [offers] = useState(() => ({
    displayBlockedRequestApproval: notificationService.checkNeedDisplayBlockedRequestApproval(),
    displayCancelAllApproval: notificationService.checkNeedDisplayCancelAllApproval(),
  }))
  const hasChoices = offers.displayBlockedRequestApproval || offers.displayCancelAllApproval

  function onPress() {
    if (!hasChoices) return onCancel()
    setData({onCancel, ...offers})
    activePopup(popup)
  }

  return {hasChoices, onPress}
}
