/*
 * Puts a yes-or-no question in a centred dialog, with a heading, an explanation and two buttons.
 * It keeps no state: the host decides through `open` whether the dialog is visible and hears the
 * answer through one of two callbacks. The words come from translations and the colours from the
 * theme.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {Button} from '@/ui/components/Button'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {TouchableItem} from '@/ui/components/TouchableItem'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface TwpStepApproveModalProps {
  /** Neither button closes the dialog: its host does. */
  open: boolean
  onConfirm: () => void
  /**
   * Called by the cancel button, and also given to CentredModal as its own cancel handler, so the
   * host gets the same call from both. A handler that leaves `open` true leaves the dialog on
   * screen.
   */
  onCancel: () => void
}

/** Asks before a trade whose allowance must first be set to zero. */
export function TwpStepApproveModal({open, onConfirm, onCancel}: TwpStepApproveModalProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // Used twice, as the visible heading and as the label of the dialog, so the two cannot drift
  // apart. Only the heading is cut after two lines.
  const title = t('page.swap.twoStepApprove.title')
  return (
    <CentredModal visible={open} label={title} onCancel={onCancel}>
      <View style={styles.card}>
        <View style={styles.texts}>
          <Text role="heading" numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <Text style={styles.explanation}>{t('page.swap.twoStepApprove.explanation')}</Text>
        </View>
        <View style={styles.buttons}>
          <Button title={t('page.swap.twoStepApprove.proceed')} titleStyle={styles.proceed} onPress={onConfirm} />
          <TouchableItem onPress={onCancel} style={styles.cancel}>
            <Text style={styles.cancelText}>{t('global.cancelButton')}</Text>
          </TouchableItem>
        </View>
      </View>
    </CentredModal>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {alignSelf: 'stretch', borderRadius: 20, backgroundColor: colors2024['neutral-bg-1']},
  texts: {gap: 12, padding: 20},
  title: {...roundedFont(20, '500', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  explanation: {...roundedFont(14, '400', 20), textAlign: 'center', color: colors2024['neutral-body']},
  buttons: {
    gap: 8,
    padding: 20,
    paddingBottom: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors2024['neutral-line'],
  },
  proceed: roundedFont(16, '700', 20),
  cancel: {alignItems: 'center', justifyContent: 'center', minHeight: 44},
  cancelText: {...roundedFont(16, '500', 20), color: colors2024['neutral-body']},
}))
