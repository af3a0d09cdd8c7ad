import type {NavigationProp, ParamListBase} from '@react-navigation/native'

interface PreventGoBackOptions {
  navigation?: Pick<NavigationProp<ParamListBase>, 'addListener'> | null
  /** Asked each time something would remove the screen. */
  shouldGoback: (() => boolean) | {readonly current: boolean}
}

/** Keeps a screen open: back presses, gestures and resets do not remove it while `shouldGoback` says no. */
export function usePreventGoBack({navigation, shouldGoback}: PreventGoBackOptions) {
  /** Returns the function that ends it. */
  function registerPreventEffect() {
    return navigation?.addListener('beforeRemove', event => {
      const mayLeave = typeof shouldGoback === 'function' ? shouldGoback() : shouldGoback.current
      if (!mayLeave) event.preventDefault()
    })
  }
  return {registerPreventEffect}
}
