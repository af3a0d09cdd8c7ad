import {StyleSheet} from 'react-native'
import {Tip} from '@/ui/components/Tip'
import {TouchableView, type TouchableViewProps} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'

export interface ChoiceRowProps extends TouchableViewProps {
  /** With it the row cannot be chosen, and a press shows this text unless it is empty. */
  disabledTip?: string
}

/** A row of a list to choose from. */
export function ChoiceRow({disabledTip, ...row}: ChoiceRowProps) {
  if (disabledTip === undefined) return <TouchableView {...row} />
  return <DisabledRow {...row} disabledTip={disabledTip} />
}

function DisabledRow({disabledTip, style, ...row}: ChoiceRowProps) {
  const {on, turnOn, turnOff} = useSwitch()
  return (
    <Tip content={disabledTip} isVisible={on} onClose={turnOff} tooltipStyle={styles.tip}>
      <TouchableView
        {...row}
        accessibilityHint={disabledTip}
        style={[style, styles.dimmed]}
        pressOpacity={styles.dimmed.opacity}
        onPress={turnOn}
      />
    </Tip>
  )
}

const styles = StyleSheet.create({
  dimmed: {opacity: 0.5},
  tip: {transform: [{translateY: 20}]},
})
