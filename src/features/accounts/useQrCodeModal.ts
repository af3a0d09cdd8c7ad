import {atom, useSetAtom} from 'jotai'
import {dialogVisibleAtom} from './dialogs/dialogVisibleAtom'

export const visibleAtom = dialogVisibleAtom()
/** The text to encode. */
export const dataAtom = atom<string | undefined>(undefined)

/** Shows a text, such as an address, as a large QR code. */
export function useQrCodeModal() {
  const setVisible = useSetAtom(visibleAtom)
  const setData = useSetAtom(dataAtom)
  return {
    show(text: string) {
      setData(text)
      setVisible(true)
    },
    hide: () => setVisible(false),
  }
}
