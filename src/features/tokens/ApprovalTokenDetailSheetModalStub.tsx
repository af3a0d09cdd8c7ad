import {useEffect} from 'react'
import {useAppUnlocked} from '@/core/lock/hooks/appLockState'
import {BottomSheetModalTokenDetail} from './BottomSheetModalTokenDetail'
import {useTokenDetailSheetModalOnApprovals} from './useTokenDetailSheetModalOnApprovals'

/** Draws the token that an approval has opened. It offers no way to other screens: the approval still waits. */
export function ApprovalTokenDetailSheetModalStub() {
  const {focusingToken, selectedAccount, cleanFocusingToken} = useTokenDetailSheetModalOnApprovals()
  const {isAppUnlocked} = useAppUnlocked()

  // It belongs to no screen, so it would stay above the unlock screen.
  useEffect(() => {
    if (!isAppUnlocked && focusingToken) cleanFocusingToken()
  }, [isAppUnlocked, focusingToken, cleanFocusingToken])

  return (
    <BottomSheetModalTokenDetail
      token={focusingToken}
      address={selectedAccount}
      hideOperationButtons
      onDismiss={cleanFocusingToken}
    />
  )
}
