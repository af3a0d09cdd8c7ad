import {useIsFocused} from '@react-navigation/native'
import {useSetAtom} from 'jotai'
import {useRef} from 'react'
import {scannedTextAtom} from '../useScanner'

/** Puts a text into the scanner's slot and leaves, once: the camera goes on reading while the screen slides away. */
export function useHandOver(leave: () => void) {
  const setText = useSetAtom(scannedTextAtom)
  const isFocused = useIsFocused()
  const isDone = useRef(false)
  return {
    hasHandedOver: () => isDone.current,
    handOver(text: string) {
      if (isDone.current || !isFocused) return
      isDone.current = true
      setText(text)
      leave()
    },
  }
}
