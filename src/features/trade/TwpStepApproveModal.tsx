import {StyleSheet, View} from 'react-native'
import {Button} from '@/ui/components/Button'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {TouchableItem} from '@/ui/components/TouchableItem'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const TITLE = 'Sign 2 transactions to change allowance'
const EXPLANATION =
  'Token USDT requires 2 transactions to change allowance. First you would need to reset allowance to zero, and only then set new allowance value.'

interface TwpStepApproveModalProps {
  /** Neither button closes the dialog: its host does. */
  open: boolean
  onConfirm: () => void
  onCancel: () => void
}

/** Asks before a trade whose allowance must first be set to zero. */
export function TwpStepApproveModal({open, onConfirm, onCancel}: TwpStepApproveModalProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <CentredModal visible={open} label={TITLE} onCancel={onCancel}>
      <View style={styles.card}>
        <View style={styles.texts}>
          <Text role="heading" numberOfLines={2} style={styles.title}>
            {TITLE}
          </Text>
          <Text style={styles.explanation}>{EXPLANATION}</Text>
        </View>
        <View style={styles.buttons}>
          <Button title="Proceed with two step approve" titleStyle={styles.proceed} onPress={onConfirm} />
          <TouchableItem onPress={onCancel} style={styles.cancel}>
            <Text style={styles.cancelText}>Cancel</Text>
          </TouchableItem>
        </View>
      </View>
    </CentredModal>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {alignSelf: 'stretch', borderRadius: 20, backgroundColor: colors2024['neutral-bg-1']},
  texts: {gap: 12, padding: 20},
  title: {...roundedFont(20, '500', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  explanation: {...roundedFont(14, '400', 20), textAlign: 'center', color: colors2024['neutral-body']},
  buttons: {
    gap: 8,
    padding: 20,
    paddingBottom: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors2024['neutral-line'],
  },
  proceed: roundedFont(16, '700', 20),
  cancel: {alignItems: 'center', justifyContent: 'center', minHeight: 44},
  cancelText: {...roundedFont(16, '500', 20), color: colors2024['neutral-body']},
}))
