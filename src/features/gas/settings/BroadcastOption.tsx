/*
 * Draws one choice of a radio group as a bordered row with title, description and radio mark.
 * `obstacle` redirects the press: without one it calls `onChoose`, with one it opens a tip holding
 * the reason. The row is dimmed then but stays pressable, since a disabled row could not open the
 * tip.
 */
import {View} from 'react-native'
import {Radio} from '@/ui/components/Radio'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface BroadcastOptionProps {
  title: string
  description: string
  /**
   * Set by the parent; a press does not change it here.
   */
  checked: boolean
  /** Why it cannot be chosen. A press then shows this. */
  obstacle: string | undefined
  onChoose: () => void
}

/**
 * The accessible label reads the obstacle in place of the description, so a screen reader tells
 * the reason without the tip being opened.
 */
export function BroadcastOption({title, description, checked, obstacle, onChoose}: BroadcastOptionProps) {
  const {styles} = useThemeStyles(getStyles)
  // Whether the tip is open. It is turned on only by a press while there is an obstacle, and off
  // when the tip closes.
  const tip = useSwitch()
  return (
    <Tip content={obstacle} isVisible={tip.on} onClose={tip.turnOff}>
      <TouchableView
        role="radio"
        aria-checked={checked}
        aria-label={`${title}. ${obstacle ?? description}`}
        onPress={obstacle ? tip.turnOn : onChoose}
        style={[styles.option, checked && styles.checked, Boolean(obstacle) && styles.disabled]}
      >
        <View style={styles.texts}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.description}>{description}</Text>
        </View>
        <View style={styles.mark}>
          <Radio checked={checked} iconStyle={styles.mark} />
        </View>
      </TouchableView>
    </Tip>
  )
}

/**
 * The transparent border reserves the width that `checked` colours, so the row does not shift when
 * chosen.
 */
const getStyles = createGetStyles(colors => ({
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: colors['neutral-card-2'],
  },
  checked: {borderColor: colors['blue-default'], backgroundColor: colors['blue-light1']},
  disabled: {opacity: 0.5},
  texts: {flex: 1, gap: 4},
  title: {...roundedFont(16, '500', 20), color: colors['neutral-title-1']},
  description: {...roundedFont(13, '400', 17), color: colors['neutral-body']},
  mark: {width: 20, height: 20},
}))
