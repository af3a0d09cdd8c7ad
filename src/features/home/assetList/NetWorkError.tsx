import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {glyphIcon} from '@/ui/icons/glyphIcon'

const OfflineIcon = glyphIcon('wifiOff')

interface NetWorkErrorProps {
  /** Runs on a press. The list reads again by itself. */
  onRefresh: () => unknown
  style?: StyleProp<ViewStyle>
}

/** Stands in place of assets that could not be loaded. */
export function NetWorkError({onRefresh, style}: NetWorkErrorProps) {
  const {t} = useTranslation()
  return (
    <View style={[styles.notice, style]}>
      <EmptyPicture Icon={OfflineIcon} isFailure />
      <LoadFailure
        message={t('component.globalWarning.offlineText')}
        onRetry={onRefresh}
        waitsForPress
        style={styles.failure}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  notice: {alignItems: 'center', justifyContent: 'center', paddingTop: 16},
  failure: {paddingTop: 8},
})
