import {useIsFocused} from '@react-navigation/native'
import type {ComponentProps} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {QRCodeScanner} from '@/features/scanner/QRCodeScanner'
import {RcIconScannerDownArrowCC} from '@/ui/icons/addressIcons'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {useThemeColors} from '@/ui/theme/useThemeColors'

interface CameraPopupProps extends ComponentProps<typeof QRCodeScanner> {
  visible: boolean
  onClose: () => void
  tip?: string
}

/** The camera in a classic sheet, which does not stay over other screens. */
export function CameraPopup({visible, onClose, tip, ...camera}: CameraPopupProps) {
  const colors = useThemeColors()
  const isFocused = useIsFocused()
  const {t} = useTranslation()
  return (
    <ControlledSheet
      visible={visible && isFocused}
      title={tip ?? t('page.newAddress.addContacts.cameraTitle')}
      minHeight={436}
      contentStyle={styles.content}
      onClose={onClose}
    >
      <RcIconScannerDownArrowCC width={28} height={28} color={colors['neutral-body']} style={styles.icon} />
      <QRCodeScanner {...camera} />
    </ControlledSheet>
  )
}

const styles = StyleSheet.create({
  content: {alignItems: 'center'},
  icon: {marginBottom: 12},
})
