/*
 * Shows a dialog with a title, a text and one button, all under one group of translations. The
 * parent owns `visible`: a press on the button only calls `onConfirm`, and the dialog stays until
 * the parent hides it.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Button} from '@/ui/classic/Button'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/**
 * The group has to hold `title`, `content` and `button`, since the keys are put together from this
 * prefix.
 */
const TEXTS = 'common.dialogs.blockedTransaction'

/** Says that an address of a transaction is under sanctions. Its button is the only way out. */
export function BlockedAddressDialog({visible, onConfirm}: {visible: boolean; onConfirm: () => void}) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // Used twice, as the modal's label and as the visible heading, so the two cannot differ.
  const title = t(`${TEXTS}.title`)
  return (
    <CentredModal visible={visible} label={title}>
      <View style={styles.dialog}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.content}>{t(`${TEXTS}.content`)}</Text>
        <Button title={t(`${TEXTS}.button`)} onPress={onConfirm} />
      </View>
    </CentredModal>
  )
}

/**
 * `dialog` fills a narrow space and stops growing at 360 on a wide one.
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
}))
