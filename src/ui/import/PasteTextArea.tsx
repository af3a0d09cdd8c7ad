/*
 * Draws a bordered text field with small buttons for pasting and, if wanted, scanning. The text
 * belongs to the owner: typing and pasting both report through `onChange`, and the field shows
 * whatever `value` comes back. Scanning only opens the scanner screen, so the owner has to collect
 * the result by its own means. Focus is the one state kept here, and it only colours the border.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, TextInput, View, type ViewStyle} from 'react-native'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {SpokenText} from '../components/SpokenText'
import {allowFontScaling, Text} from '../components/Text'
import {TouchableView} from '../components/TouchableView'
import {useVisit} from '../hooks/useVisit'
import {RcIconScannerCC} from '../icons/addressIcons'
import {RcIconPasteCC} from '../icons/commonIcons'
import type {IconComponent} from '../icons/glyphIcon'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'
import {toast} from '../toast/toast'
import {pasteCopiedText} from './pasteCopiedText'

interface PasteTextAreaProps {
  value: string
  /** Gets the whole new text. Without it the screen is busy, and nothing can be entered. */
  onChange?: (text: string) => void
  /**
   * Also the name that a screen reader gives the field, so it should make sense without the rest
   * of the screen.
   */
  placeholder?: string
  /**
   * Shown under the box and not inside it, so the field keeps its height. An empty string shows
   * nothing.
   */
  error?: string
  enableScan?: boolean
  style?: StyleProp<ViewStyle>
}

/** Takes a seed phrase or a private key. */
export function PasteTextArea({value, onChange, placeholder, error, enableScan = false, style}: PasteTextAreaProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const [isFocused, setIsFocused] = useState(false)
  const getVisit = useVisit()

  // Replaces the whole value and does not insert at the cursor.
  async function paste() {
    // An empty text is not passed on, so pasting from an empty clipboard keeps what was typed:
    // with "abc" in the field, `onChange` is not called and "abc" stays.
    const text = await pasteCopiedText(copied => copied && onChange?.(copied), getVisit())
    // The message says that the clipboard was cleared, so it has to wait for the result, which
    // comes after the clearing. The result is undefined after a failure or a finished visit and
    // empty when there was no text; neither shows the message.
    if (text) toast.success(t('page.newAddress.seedPhrase.pastedAndClear'))
  }

  return (
    <View style={style}>
      <View style={[styles.box, isFocused && styles.focused]}>
        <TextInput
          multiline
          allowFontScaling={allowFontScaling}
          aria-label={placeholder}
          value={value}
          onChangeText={onChange}
          readOnly={!onChange}
          autoCapitalize="none"
          autoComplete="off"
          autoCorrect={false}
          spellCheck={false}
          // Hides nothing in a field of several lines, but keyboards learn nothing from it.
          secureTextEntry
          textContentType="none"
          textAlignVertical="top"
          placeholder={placeholder}
          placeholderTextColor={colors['neutral-foot']}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          style={styles.input}
        />
        <View style={styles.buttons}>
          {enableScan && (
            <SmallButton
              Icon={RcIconScannerCC}
              title={t('page.scan.title')}
              disabled={!onChange}
              onPress={() => navigate(RootNames.Scanner)}
            />
          )}
          <SmallButton Icon={RcIconPasteCC} title={t('global.Paste')} disabled={!onChange} onPress={paste} />
        </View>
      </View>
      {error ? <SpokenText style={styles.error}>{error}</SpokenText> : null}
    </View>
  )
}

/** Makes a button 44 points high without reaching into its neighbour. */
const HIT_SLOP = {top: 14, bottom: 14, left: 8, right: 8}

interface SmallButtonProps {
  /**
   * Drawn at 16 by 16 in the theme's blue, so it has to accept `width`, `height` and `color`.
   */
  Icon: IconComponent
  title: string
  disabled?: boolean
  onPress: () => void
}

/**
 * `disabled` both stops the press and fades the button, so the two cannot drift apart.
 */
function SmallButton({Icon, title, disabled = false, onPress}: SmallButtonProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <TouchableView
      hitSlop={HIT_SLOP}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.faint]}
    >
      <Icon width={16} height={16} color={colors['blue-default']} />
      <Text style={styles.buttonText}>{title}</Text>
    </TouchableView>
  )
}

/**
 * The box is 120 high whatever the text. Its borders take 2 and the button row 16 + 8 = 24, which
 * leaves the input 94; longer text scrolls inside. `HIT_SLOP` depends on these numbers: 16 + 14 +
 * 14 = 44 in height, and 8 + 8 fills the gap of 16 between the buttons. Change them together.
 */
const getStyles = createGetStyles(colors => ({
  box: {
    height: 120,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors['neutral-line'],
    backgroundColor: colors['neutral-card-1'],
  },
  focused: {borderColor: colors['blue-default']},
  input: {flex: 1, padding: 12, fontSize: 14, lineHeight: 20, outlineWidth: 0, color: colors['neutral-title-1']},
  buttons: {flexDirection: 'row', alignSelf: 'flex-end', gap: 16, paddingHorizontal: 12, paddingBottom: 8},
  button: {flexDirection: 'row', alignItems: 'center', gap: 4},
  faint: {opacity: 0.4},
  buttonText: {fontSize: 13, lineHeight: 16, color: colors['blue-default']},
  error: {marginTop: 8, fontSize: 14, lineHeight: 18, color: colors['red-default']},
}))
