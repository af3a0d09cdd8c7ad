/*
 * Looks up a suggestion for the text through a hook and hands the suggested name, not the typed
 * text, to the caller when the row is pressed. Without a suggestion the scroll area stays empty.
 */
import {ScrollView} from 'react-native'
import {useDappSuggestion} from '@/core/browser/useDappSuggestion'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconSearchCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconArrowTopLeftCC} from '../sites/browserIcons'

/** Under the address bar while a text is typed: the one dapp that fits it best. */
export function BrowserSearchAutoComplete({text, onSelect}: {text: string; onSelect(name: string): void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const name = useDappSuggestion(text)
  // With "handled" a tap on the row counts at once while the keyboard is up. By default the first
  // tap would only close the keyboard. A drag still closes it.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
      {name ? (
        <TouchableView style={styles.row} onPress={() => onSelect(name)}>
          <RcIconSearchCC width={18} height={18} color={colors2024['neutral-foot']} />
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <RcIconArrowTopLeftCC width={20} height={20} color={colors2024['neutral-foot']} />
        </TouchableView>
      ) : null}
    </ScrollView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 24, paddingLeft: 32, paddingRight: 24},
  name: {...roundedFont(16, '700', 20), flex: 1, color: colors2024['neutral-title-1']},
}))
