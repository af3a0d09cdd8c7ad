/*
 * Fills the shared current-password sheet with the texts, icon and form for removing the wallet's
 * own password. The form hook brings the field check and the submit, and the ref comes from the
 * common set of password sheets, through which the form also closes it.
 */
import {useTranslation} from 'react-i18next'
import {RcIconPasswordCC} from '@/features/auth/keychainIcons'
import {useSheetModalsForManagingPassword} from '@/features/auth/managePasswordSheets'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {CurrentPasswordSheet} from './password/CurrentPasswordSheet'
import {useClearPasswordForm} from './password/useClearPasswordForm'

export function CancelPasswordSheetModal({height}: {height?: number}) {
  const {sheetModalRefs} = useSheetModalsForManagingPassword()
  const colors = useThemeColors()
  const {t} = useTranslation()
  return (
    <CurrentPasswordSheet
      {...useClearPasswordForm()}
      sheetRef={sheetModalRefs.clearPasswordModalRef}
      height={height}
      title={t('page.setting.clearPassword.title')}
      description={t('page.setting.clearPassword.desc')}
      icon={<RcIconPasswordCC width={40} height={40} color={colors['blue-default']} />}
    />
  )
}
