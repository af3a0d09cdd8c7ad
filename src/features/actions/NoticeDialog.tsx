/*
 * Shows a centred notice whose wording comes from one of two groups of translations. Visibility
 * belongs to the parent: the button calls `onConfirm`, and neither callback hides the dialog by
 * itself. Whether `onCancel` is given decides if a close button is drawn as well.
 */
import {useTranslation} from 'react-i18next'
import {Pressable} from 'react-native'
import {Button} from '@/ui/classic/Button'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCloseCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface NoticeDialogProps {
  /**
   * Stays true until the parent changes it, so a callback that should close the dialog has to see
   * to that.
   */
  visible: boolean
  /** The group with its title, content and button. */
  texts: 'common.dialogs.blockedTransaction' | 'page.signTx.customRPCErrorModal'
  onConfirm: () => void
  /** Without it the button is the only way out. */
  onCancel?: () => void
}

/** Says what stands in the way of a transaction. */
export function NoticeDialog({visible, texts, onConfirm, onCancel}: NoticeDialogProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const title = t(`${texts}.title`)
  // The inner `Pressable` has no handler. It takes presses on the dialog itself, so they do not
  // count as presses on the overlay, which closes. With `accessible` off, a screen reader reaches
  // the title, text and button one by one instead of as a single element, and the tab index keeps
  // the frame out of the keyboard's order.
  return (
    <CentredModal visible={visible} label={title} onCancel={onCancel} overlayClose>
      <Pressable accessible={false} tabIndex={-1} style={styles.dialog}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.content}>{t(`${texts}.content`)}</Text>
        <Button title={t(`${texts}.button`)} onPress={onConfirm} />
        {onCancel && (
          <TouchableView aria-label={t('global.cancel')} onPress={onCancel} style={styles.close}>
            <RcIconCloseCC width={20} height={20} color={colors['neutral-foot']} />
          </TouchableView>
        )}
      </Pressable>
    </CentredModal>
  )
}

/**
 * `close` lies over the dialog without moving its content. Its 44 points hold an icon of 20, which
 * thus covers 16 to 36 from the right edge. The title ends 20 + 24 = 44 from that edge, so the two
 * do not meet.
 */
const getStyles = createGetStyles(colors => ({
  dialog: {
    width: '100%',
    maxWidth: 360,
    padding: 20,
    borderRadius: 16,
    borderWidth: 0.5,
    borderColor: colors['neutral-line'],
    backgroundColor: colors['neutral-bg-1'],
    cursor: 'auto',
  },
  title: {
    ...roundedFont(20, '700', 24),
    marginTop: 4,
    marginHorizontal: 24,
    textAlign: 'center',
    color: colors['neutral-title-1'],
  },
  content: {
    ...roundedFont(15, '400', 21),
    marginTop: 12,
    marginBottom: 24,
    textAlign: 'center',
    color: colors['neutral-body'],
  },
  close: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
}))
