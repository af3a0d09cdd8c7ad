import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface TxStatusItemProps {
  /** 1 for success. */
  status: number
  isPending?: boolean
  withText?: boolean
  /** Without it and without the text, a success shows nothing. */
  showSuccess?: boolean
  /** Milliseconds for one turn of the pending mark. */
  turnTime?: number
}

const SIZE = {width: 18, height: 18}
const STATES = {
  Pending: {color: 'orange-default', Icon: undefined},
  Succeeded: {color: 'green-default', Icon: glyphIcon('circleCheck')},
  Failed: {color: 'red-default', Icon: glyphIcon('circleX')},
} as const

/** Whether a transaction is pending, went through or failed. */
export function TxStatusItem({status, isPending, withText, showSuccess, turnTime}: TxStatusItemProps) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  const state = isPending ? 'Pending' : status === 1 ? 'Succeeded' : 'Failed'
  if (state === 'Succeeded' && !withText && !showSuccess) return null

  const {Icon} = STATES[state]
  const color = colors2024[STATES[state].color]
  const word = t(`page.transactions.detail.${state}`)
  return (
    <View style={styles.row} {...(!withText && {role: 'img', 'aria-label': word})}>
      {Icon ? <Icon {...SIZE} color={color} /> : <Spin color={color} turnTime={turnTime} style={SIZE} />}
      {withText && <Text style={[styles.word, {color}]}>{word}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 4},
  word: roundedFont(16, '700', 20),
})
