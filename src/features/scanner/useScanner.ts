import {useIsFocused} from '@react-navigation/native'
import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {keyringService} from '@/core/container'

/** What the scanner screen read last. It may be a seed phrase or a private key, so whoever takes it clears it. */
export const scannedTextAtom = atom<string | undefined>(undefined)

function clear() {
  getDefaultStore().set(scannedTextAtom, undefined)
}

keyringService.on('lock', clear)
keyringService.on('deletedAllKeys', clear)

export function useScanner() {
  return {text: useAtomValue(scannedTextAtom), clear}
}

/** For a screen that opens the scanner. Only the screen in front gets the text, not those that lie under it. */
export function useScannedText(onText: (text: string) => void) {
  const {text} = useScanner()
  const isFocused = useIsFocused()
  const take = useEffectEvent(onText)
  useEffect(() => {
    if (!isFocused || text === undefined) return
    clear()
    take(text)
  }, [isFocused, text])
}
