/*
 * Shows a translated warning in a centred modal over a dark backdrop, with a footer to cancel or
 * confirm. It keeps no state of its own: the parent owns `visible` and has to turn it off in
 * whichever callback runs.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {CentredModal} from '@/ui/components/CentredModal'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface WatchWarningProps {
  visible: boolean
  /** Android's back button confirms too. */
  onConfirm: () => void
  /**
   * Reached only through the footer's cancel button. The modal's own `onCancel` is wired to
   * `onConfirm` instead.
   */
  onCancel: () => void
}

/** The wallet has no key for what a watched address receives. */
export function WatchWarning({visible, onConfirm, onCancel}: WatchWarningProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // Used twice, as the modal's label and as the text in the card, so what is announced and what is
  // shown can't differ.
  const warning = t('page.receive.watchModeAlert')
  return (
    <CentredModal visible={visible} label={warning} onCancel={onConfirm} overlayStyle={styles.overlay}>
      <View style={styles.card}>
        <Text style={styles.text}>{warning}</Text>
        <FooterButtonGroup onCancel={onCancel} onConfirm={onConfirm} />
      </View>
    </CentredModal>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  overlay: {backgroundColor: 'rgba(0, 0, 0, 0.8)'},
  card: {width: '100%', paddingTop: 28, borderRadius: 20, backgroundColor: colors2024['neutral-bg-1']},
  text: {
    ...roundedFont(18, '700', 24),
    marginHorizontal: 20,
    textAlign: 'center',
    color: colors2024['neutral-title-1'],
  },
}))
