import {RcIconPasswordCC} from '@/features/auth/keychainIcons'
import {useSheetModalsForManagingPassword} from '@/features/auth/managePasswordSheets'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {CurrentPasswordSheet} from './password/CurrentPasswordSheet'
import {useClearPasswordForm} from './password/useClearPasswordForm'

export function CancelPasswordSheetModal({height}: {height?: number}) {
  const {sheetModalRefs} = useSheetModalsForManagingPassword()
  const colors = useThemeColors()
  return (
    <CurrentPasswordSheet
      {...useClearPasswordForm()}
      sheetRef={sheetModalRefs.clearPasswordModalRef}
      height={height}
      title="Clear Password"
      description="By canceling the password setup, you can't lock the app"
      icon={<RcIconPasswordCC width={40} height={40} color={colors['blue-default']} />}
    />
  )
}
