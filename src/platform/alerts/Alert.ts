export interface Alert {
  title: string
  message?: string
  /** Text of the button that agrees. */
  confirm: string
  /** Agreeing deletes something: iOS draws that button red. */
  isDestructive?: boolean
  /** Text of the button that declines; without it the alert has one button. */
  cancel?: string
}
