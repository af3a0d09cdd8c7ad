/** Draws a phone around the app in a wide browser window. True when it did: the app then runs inside the frame. */
export function showPhoneFrame(): boolean {
  return false
}
