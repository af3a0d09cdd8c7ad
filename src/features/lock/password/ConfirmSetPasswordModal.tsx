/*
 * Asks for a last yes or no before a new password is set. The parent owns the visibility: both
 * buttons only call back, and the dialog stays until `visible` turns false.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {Button} from '@/ui/classic/Button'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface ConfirmSetPasswordModalProps {
  visible: boolean
  onCancel: () => void
  onConfirm: () => void
  modalStyle?: StyleProp<ViewStyle>
  overlayStyle?: StyleProp<ViewStyle>
  /** Drawn over the overlay. */
  children?: ReactNode
}

/** The last moment to think about a password that nobody can recover. */
export function ConfirmSetPasswordModal({onConfirm, children, ...modal}: ConfirmSetPasswordModalProps) {
  // `modal` holds all props except `onConfirm` and `children`, so the visibility, `onCancel` and
  // both styles reach `CentredModal` unchanged. `onCancel` serves the Cancel button as well.
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  // One text for the modal's label, the alert dialog's label and the visible heading, so they
  // cannot drift apart.
  const title = t('page.createPassword.confirmTitle')
  return (
    <CentredModal {...modal} label={title}>
      <View role="alertdialog" aria-label={title} style={styles.card}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.text}>{t('page.createPassword.confirmModalDesc')}</Text>
        <View style={styles.footer}>
          <Button
            ghost
            height={48}
            title={t('global.Cancel')}
            onPress={modal.onCancel}
            containerStyle={styles.button}
          />
          <Button height={48} title={t('global.Confirm')} onPress={onConfirm} containerStyle={styles.button} />
        </View>
      </View>
      {children}
    </CentredModal>
  )
}

/**
 * The buttons share the row equally: on a card of the full 353, 40 go to the padding and 13 to the
 * gap, which leaves 150 for each. The card does not grow past 252 in height, however long the
 * translated text is.
 */
const getStyles = createGetStyles(colors => ({
  card: {
    width: '100%',
    maxWidth: 353,
    maxHeight: 252,
    padding: 20,
    gap: 16,
    borderRadius: 16,
    backgroundColor: colors['neutral-bg1'],
  },
  title: {textAlign: 'center', fontSize: 20, fontWeight: '500', color: colors['neutral-title1']},
  text: {textAlign: 'center', fontSize: 16, lineHeight: 24, color: colors['neutral-body']},
  footer: {flexDirection: 'row', gap: 13, marginTop: 8},
  button: {flex: 1, borderRadius: 8},
}))
