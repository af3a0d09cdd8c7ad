import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Button} from '@/ui/classic/Button'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface GnosisSameMessageModalProps {
  visible: boolean
  onConfirm: () => void
  /** Android's back button. */
  onCancel: () => void
}

/** Says that a message has all the signatures that it needs. */
export function GnosisSameMessageModal({visible, onConfirm, onCancel}: GnosisSameMessageModalProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const text = t('page.signText.sameSafeMessageAlert')
  return (
    <CentredModal visible={visible} label={text} onCancel={onCancel} overlayStyle={styles.overlay}>
      <View style={styles.card}>
        <Text style={styles.text}>{text}</Text>
        <Button title={t('global.ok')} height={48} onPress={onConfirm} />
      </View>
    </CentredModal>
  )
}

const getStyles = createGetStyles(colors => ({
  overlay: {backgroundColor: 'rgba(0,0,0,0.6)'},
  card: {width: '100%', maxWidth: 352, gap: 24, padding: 20, borderRadius: 16, backgroundColor: colors['neutral-bg-1']},
  text: {...roundedFont(16, '700', 22), marginTop: 8, textAlign: 'center', color: colors['neutral-title-1']},
}))
