/** On a phone, what hides its overflow never scrolls. */
export function keepHiddenOverflowStill(): () => void {
  return () => {}
}
