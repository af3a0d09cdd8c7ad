/*
 * Shows a centred line of text with an arrow, and the whole row can be pressed. The text arrives
 * already translated, and the caller decides where the press leads.
 */
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconAddressRight} from '@/ui/icons/addressIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Below a list of addresses: the link to another one. */
export function OtherAddressNav({text, onPress}: {text: string; onPress: () => void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  // The extra arrow function keeps the press event from reaching `onPress`, which is declared
  // without arguments.
  return (
    <TouchableView style={styles.row} onPress={() => onPress()}>
      <Text style={styles.text}>{text}</Text>
      <RcIconAddressRight width={14} height={14} color={colors2024['neutral-foot']} />
    </TouchableView>
  )
}

/**
 * One line needs 10 + 20 + 10 = 40, so `minHeight` raises the row to 44. Longer text wraps and the
 * row grows.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: 8,
    paddingVertical: 10,
  },
  text: {...roundedFont(16, '500', 20), flexShrink: 1, color: colors2024['neutral-foot']},
}))
