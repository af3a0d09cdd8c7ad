/*
 * Draws a round checkbox with a sentence of consent that holds two links. A press on the row only
 * reports a toggle to the parent, which owns the checked state and passes it back in. A press on a
 * link opens the terms or the privacy policy and leaves the checkbox as it was.
 */
import type {GestureResponderEvent} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useShowUserAgreementLikeModal} from '@/ui/legal/useShowUserAgreementLikeModal'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {CheckBoxCircled} from './CheckBoxCircled'

interface AgreementRowProps {
  /**
   * The row keeps no copy of this, so the mark changes only once the parent passes a new value.
   */
  checked: boolean
  onToggle: () => void
}

export function AgreementRow({checked, onToggle}: AgreementRowProps) {
  const {styles} = useThemeStyles(getStyles)
  const {viewTermsOfUse, viewPrivacyPolicy} = useShowUserAgreementLikeModal()

  /** The row under the link does not hear the press. */
  const open = (view: () => void) => (event: GestureResponderEvent) => {
    // Opening a document must not change the consent, so the event ends here.
    event.stopPropagation()
    view()
  }

  return (
    <TouchableView role="checkbox" aria-checked={checked} style={styles.row} onPress={onToggle}>
      <CheckBoxCircled checked={checked} />
      <Text style={styles.text}>
        I have read and agree to the{' '}
        <Text role="link" style={styles.link} onPress={open(viewTermsOfUse)}>
          Term of Use
        </Text>
        {' and '}
        <Text role="link" style={styles.link} onPress={open(viewPrivacyPolicy)}>
          Privacy Policy
        </Text>
      </Text>
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, paddingVertical: 12},
  text: {flexShrink: 1, fontSize: 12, lineHeight: 18, color: colors['neutral-body']},
  link: {color: colors['blue-default']},
}))
