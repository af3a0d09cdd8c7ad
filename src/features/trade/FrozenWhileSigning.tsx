import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import type {TradeSubmission} from './useTradeSubmit'

/** No sheet repeats the amounts of a batch, so the form must go on showing them from the press until signing ends. */
export function FrozenWhileSigning({submission, children}: {submission: TradeSubmission; children: ReactNode}) {
  return (
    <View collapsable={false} style={submission.isSubmitting && styles.frozen}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({frozen: {pointerEvents: 'none'}})
