/*
 * Joins the shared current-password sheet to the form that wipes the password and the keyrings.
 */
import {useSheetModalsForManagingPassword} from '@/features/auth/managePasswordSheets'
import {CurrentPasswordSheet} from './password/CurrentPasswordSheet'
import {useResetPasswordAndKeyringsForm} from './password/useResetPasswordAndKeyringsForm'

/** For developers. */
export function ResetPasswordAndKeyringsSheetModal({height}: {height?: number}) {
  const {sheetModalRefs} = useSheetModalsForManagingPassword()
  // The title and description are fixed English texts and do not go through translation, unlike
  // those of the sheet that clears the password.
  return (
    <CurrentPasswordSheet
      {...useResetPasswordAndKeyringsForm()}
      sheetRef={sheetModalRefs.resetPasswordAndKeyringModalRef}
      height={height}
      title={'\u26A0\uFE0F Clear Password and Keyrings'}
      description="Will clear all keyrings and password, are you sure?"
    />
  )
}
