import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useOnRecovery} from '../useOnRecovery'

const OfflineIcon = glyphIcon('wifiOff')

interface NetWorkErrorProps {
  hasError: boolean
  /** Runs on a press, and by itself when the error clears. */
  onRefresh: () => unknown
  style?: StyleProp<ViewStyle>
}

/** Stands in place of assets that could not be loaded. Keep it mounted without an error to hear of the recovery. */
export function NetWorkError({hasError, onRefresh, style}: NetWorkErrorProps) {
  const {t} = useTranslation()
  useOnRecovery(hasError, onRefresh)
  if (!hasError) return null
  return (
    <View style={[styles.notice, style]}>
      <EmptyPicture Icon={OfflineIcon} isFailure />
      <LoadFailure message={t('component.globalWarning.offlineText')} onRetry={onRefresh} style={styles.failure} />
    </View>
  )
}

const styles = StyleSheet.create({
  notice: {alignItems: 'center', justifyContent: 'center', paddingTop: 16},
  failure: {paddingTop: 8},
})
