import {useTranslation} from 'react-i18next'
import type {StyleProp, ViewStyle} from 'react-native'
import {lightHaptic} from '@/platform/haptics'
import {Text} from '../components/Text'
import {TouchableView} from '../components/TouchableView'
import {RcIconPasteCC} from '../icons/commonIcons'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {pasteCopiedText} from './pasteCopiedText'

interface PasteButtonProps {
  onPaste: (text: string) => void
  style?: StyleProp<ViewStyle>
  /** No haptic answer to the press. */
  disableTrigger?: boolean
}

/** Hands over what was copied and empties the clipboard. */
export function PasteButton({onPaste, style, disableTrigger = false}: PasteButtonProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()

  function paste() {
    if (!disableTrigger) lightHaptic()
    void pasteCopiedText(onPaste)
  }

  return (
    <TouchableView hitSlop={6} style={[styles.button, style]} onPress={paste}>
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
  text: {...roundedFont(14, '700'), color: colors2024['brand-default']},
}))
