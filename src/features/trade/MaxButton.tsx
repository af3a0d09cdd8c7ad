/*
 * Draws a small pill with a translated label and hands the press on to its caller. It works out no
 * amount itself: the caller decides what is filled in and when the button is disabled.
 */
import {useTranslation} from 'react-i18next'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Beside an empty amount: fills in all that can be spent. */
export function MaxButton({disabled, onPress}: {disabled?: boolean; onPress: () => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView hitSlop={8} disabled={disabled} onPress={onPress} style={styles.button}>
      <Text style={styles.text}>{t('page.swap.max')}</Text>
    </TouchableView>
  )
}

/**
 * The padding keeps the pill small, while the `hitSlop` adds 8 points of touch area on each side.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  button: {paddingHorizontal: 8, paddingVertical: 5, borderRadius: 8, backgroundColor: colors2024['brand-light-1']},
  text: {...roundedFont(14, '700', 18), color: colors2024['neutral-title-1']},
}))
