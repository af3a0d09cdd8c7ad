import {useAtomValue} from 'jotai'
import {type RefObject, useEffect, useState} from 'react'
import type {TextInput} from 'react-native'
import {openSheetsAtom} from '@/ui/sheets/openSheets'

/** Gives a function that focuses the field once no sheet lies over it. Sooner, it could not take the focus. */
export function useFocusAfterSheets(input: RefObject<TextInput | null>) {
  const isCovered = useAtomValue(openSheetsAtom).length > 0
  const [isWanted, setIsWanted] = useState(false)
  useEffect(() => {
    if (!isWanted || isCovered) return
    input.current?.focus()
    setIsWanted(false)
  }, [isWanted, isCovered, input])
  return () => setIsWanted(true)
}
