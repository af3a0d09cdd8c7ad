/** The app's window takes the place of a phone's screen: a desktop's own screen is far higher. */
export function screenHeight(): number {
  return window.innerHeight
}
