import {RcIconPasswordCC} from '@/ui/lock/keychainIcons'
import {useSheetModalsForManagingPassword} from '@/ui/lock/managePasswordSheets'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {CurrentPasswordSheet} from './CurrentPasswordSheet'
import {useClearPasswordForm} from './useClearPasswordForm'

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
