import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {Text} from './Text'
import {TouchableView} from './TouchableView'

interface LoadFailureProps {
  /** Runs on a press, and by itself when a server that had failed answers again. */
  onRetry: () => unknown
  /** Without it the text blames the network. */
  message?: string
  /**
   * Only a press tries again. For a retry that does more than read, such as opening a sign-in or the camera, and for a
   * screen that reads by itself what has failed.
   */
  waitsForPress?: boolean
  style?: StyleProp<ViewStyle>
}

/** Says that a read failed, and offers to try again. It stands in place of the data, or beside what is still known. */
export function LoadFailure({onRetry, message, waitsForPress = false, style}: LoadFailureProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  useRecovery(!waitsForPress, onRetry)
  return (
    <View style={[styles.box, style]}>
      <Text role="alert" style={styles.message}>
        {message ?? t('page.safeQueue.loadingFaild')}
      </Text>
      <TouchableView style={styles.retry} onPress={() => onRetry()}>
        <Text style={styles.retryText}>{t('page.newAddress.seedPhrase.backupFailedButton')}</Text>
      </TouchableView>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  box: {alignItems: 'center', gap: 12, padding: 16},
  message: {...roundedFont(15, '400', 20), textAlign: 'center', color: colors2024['neutral-body']},
  retry: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: colors2024['brand-default'],
  },
  retryText: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
}))
