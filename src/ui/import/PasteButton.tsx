/*
 * Draws a bordered button that passes the clipboard's text to its owner. The press gives a haptic
 * answer and leaves the rest to `pasteCopiedText`, which reads, hands over and then clears. The
 * visit's signal ties that work to the screen, so a late answer from the system is dropped once
 * the visit has ended.
 */
import {useTranslation} from 'react-i18next'
import type {StyleProp, ViewStyle} from 'react-native'
import {lightHaptic} from '@/platform/haptics'
import {Text} from '../components/Text'
import {TouchableView} from '../components/TouchableView'
import {useVisit} from '../hooks/useVisit'
import {RcIconPasteCC} from '../icons/commonIcons'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {pasteCopiedText} from './pasteCopiedText'

interface PasteButtonProps {
  /** Without it the screen is busy, and the clipboard keeps what it may be the only one to hold. */
  onPaste?: (text: string) => void
  /**
   * Applied last, so it wins over the button's own look and over the faint one.
   */
  style?: StyleProp<ViewStyle>
  /** No haptic answer to the press. */
  disableTrigger?: boolean
}

/** Hands over what was copied and empties the clipboard. */
export function PasteButton({onPaste, style, disableTrigger = false}: PasteButtonProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const getVisit = useVisit()

  function paste() {
    if (!onPaste) return
    // Comes before the clipboard is read, so the press is answered at once even if the system
    // first asks for permission.
    if (!disableTrigger) lightHaptic()
    // The signal is fetched at the press, not at render. The promise can be left alone because
    // `pasteCopiedText` catches failures and shows them itself. An empty clipboard still calls
    // `onPaste`, with an empty text.
    void pasteCopiedText(onPaste, getVisit())
  }

  return (
    <TouchableView
      hitSlop={6}
      disabled={!onPaste}
      style={[styles.button, !onPaste && styles.faint, style]}
      onPress={paste}
    >
      <RcIconPasteCC width={16} height={16} color={colors2024['neutral-foot']} />
      <Text style={styles.text}>{t('global.Paste')}</Text>
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minWidth: 85,
    height: 34,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors2024['brand-default'],
  },
  faint: {opacity: 0.4},
  text: {...roundedFont(14, '700'), color: colors2024['brand-default']},
}))
