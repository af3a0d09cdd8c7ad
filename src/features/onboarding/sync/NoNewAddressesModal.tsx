/*
 * Shows a centred message with one button. The dialog keeps no state: the parent decides through
 * `visible`, and has to change it in answer to either callback, since neither press closes the
 * dialog here.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Button} from '@/ui/components/Button'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface NoNewAddressesModalProps {
  visible: boolean
  /** Android's back button. */
  onCancel: () => void
  /**
   * Runs on the press of the button, apart from `onCancel`, so a parent can treat the two
   * differently.
   */
  onConfirm: () => void
}

export function NoNewAddressesModal({visible, onCancel, onConfirm}: NoNewAddressesModalProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // Used twice, as the visible text and as the label of the modal, so both say the same.
  const title = t('page.syncExtension.noNewAddr')
  return (
    <CentredModal visible={visible} label={title} onCancel={onCancel}>
      <View style={styles.card}>
        <Text style={styles.title}>{title}</Text>
        <Button title={t('global.ok')} onPress={onConfirm} />
      </View>
    </CentredModal>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    width: '100%',
    maxWidth: 353,
    gap: 18,
    padding: 20,
    borderRadius: 20,
    backgroundColor: colors2024['neutral-bg-1'],
  },
  title: {...roundedFont(18, '700', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
}))
