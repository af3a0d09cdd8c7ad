/*
 * Wraps the rows of the detail sheet in a rounded card, stretched to its full width, which can
 * take a press as a whole.
 */
import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {Card} from '@/ui/components/Card'

/** Holds some `Item`s. */
export function DetailCard({onPress, children}: {onPress?: () => void; children: ReactNode}) {
  return (
    <Card style={styles.card} onPress={onPress}>
      {children}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: {alignItems: 'stretch', paddingHorizontal: 20, paddingVertical: 8, borderRadius: 20},
})
