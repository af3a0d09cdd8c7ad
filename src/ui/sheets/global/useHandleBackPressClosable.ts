import {type RefObject, useEffect} from 'react'
import {onBackButton} from '@/platform/backButton'

type PassTest = (() => unknown) | RefObject<unknown>

/**
 * Swallows presses of Android's back button while the test gives false: for as long as the effect is enabled, or
 * between `onHardwareBackHandler`, which screens hand to their focus effect, and the function that it returns.
 */
export function useHandleBackPressClosable(mayPass: PassTest, {autoEffectEnabled = false} = {}) {
  useEffect(() => (autoEffectEnabled ? holdBackButton(mayPass) : undefined), [autoEffectEnabled, mayPass])
  return {onHardwareBackHandler: () => holdBackButton(mayPass)}
}

function holdBackButton(mayPass: PassTest) {
  return onBackButton(() => !(typeof mayPass === 'function' ? mayPass() : mayPass.current))
}
