/*
 * Lays out one step of a cloud sheet, with its content centred above an optional footer button.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {FooterButton, type FooterButtonProps} from '@/ui/classic/FooterButton'

interface ClassicCloudStepProps {
  /**
   * A minimum, so longer content makes the step grow.
   */
  height: number
  button?: FooterButtonProps
  children: ReactNode
}

/** What a classic sheet of the cloud shows at one time. */
export function ClassicCloudStep({height, button, children}: ClassicCloudStepProps) {
  return (
    <View style={{minHeight: height}}>
      <View style={styles.content}>{children}</View>
      {button && <FooterButton {...button} />}
    </View>
  )
}

/**
 * The content takes the height that the button leaves, which is what centres it.
 */
const styles = StyleSheet.create({
  content: {flexGrow: 1, justifyContent: 'center', gap: 12, paddingHorizontal: 20, paddingBottom: 20},
})
