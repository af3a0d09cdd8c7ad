/*
 * An on/off state on top of `useSafeState`, so turning it after unmounting does nothing.
 */
import {useSafeState} from './useSafeState'

export function useSwitch(initial?: unknown) {
  const [on, turn] = useSafeState(Boolean(initial))
  return {
    on,
    turn,
    turnOn: () => turn(true),
    turnOff: () => turn(false),
    // Goes by the last draw: two calls before the next one turn it once.
    toggle: () => turn(!on),
  }
}
