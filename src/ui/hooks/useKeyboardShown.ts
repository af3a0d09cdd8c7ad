/*
 * Starts from what the keyboard reports at the first draw, then follows its events until the
 * component goes.
 */
import {useEffect, useState} from 'react'
import {Keyboard} from 'react-native'

/** Whether the keyboard takes its part of the screen. */
export function useKeyboardShown(): boolean {
  const [isShown, setIsShown] = useState(() => Keyboard.isVisible())
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ]
    // Without this the listeners would outlive the component and pile up with each mount.
    return () => {
      for (const listener of listeners) listener.remove()
    }
  }, [])
  return isShown
}
