import {Keyboard, StyleSheet} from 'react-native'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const HistoryIcon = glyphIcon('clock', {size: 22})

/** At the right of a form's header: opens what was done with the form before. */
export function HistoryButton({label, onPress}: {label: string; onPress: () => void}) {
  const {colors2024} = useTheme2024()

  function open() {
    Keyboard.dismiss()
    onPress()
  }

  return (
    <TouchableView aria-label={label} onPress={open} style={styles.button}>
      <HistoryIcon color={colors2024['neutral-body']} />
    </TouchableView>
  )
}

const styles = StyleSheet.create({
  button: {width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center'},
})
