import type {ReactNode} from 'react'
import {Modal, Pressable, type StyleProp, StyleSheet, type ViewStyle} from 'react-native'

interface CentredModalProps {
  visible: boolean
  /** The dialog's name for screen readers. */
  label?: string
  /** Android's back button. */
  onCancel?: () => void
  /** A press on the overlay cancels too. Content that is no button must then take its presses itself. */
  overlayClose?: boolean
  modalStyle?: StyleProp<ViewStyle>
  overlayStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Shows its content in the middle of the dimmed screen. */
export function CentredModal(props: CentredModalProps) {
  const {visible, label, onCancel, overlayClose = false, modalStyle, overlayStyle, children} = props
  return (
    <Modal
      transparent
      animationType="fade"
      visible={visible}
      aria-label={label}
      onRequestClose={onCancel}
      style={modalStyle}
    >
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={[styles.overlay, overlayStyle]}
        onPress={overlayClose ? onCancel : undefined}
      >
        {children}
      </Pressable>
    </Modal>
  )
}

const styles = StyleSheet.create({
  overlay: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 20,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
    cursor: 'auto',
  },
})
