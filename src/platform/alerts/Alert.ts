export interface Alert {
  title: string
  message?: string
  /** Text of the button that agrees. */
  confirm: string
  /** Text of the button that declines; without it the alert has one button. */
  cancel?: string
}
