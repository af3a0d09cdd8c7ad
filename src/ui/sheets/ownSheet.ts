import {createContext, use, useEffect} from 'react'

export interface OwnSheet {
  id: string
  /** While it is held, neither a swipe nor a press on the backdrop closes it. Code still can. */
  setHeldOpen(isHeldOpen: boolean): void
  /** Gives the sheet the height and look of another approval. */
  fitApproval(approvalComponent: string | undefined): void
}

export const OwnSheetContext = createContext<OwnSheet | null>(null)

/** The global sheet in which the component is drawn. */
export function useOwnSheet(): OwnSheet {
  const sheet = use(OwnSheetContext)
  if (!sheet) throw new Error('The component is not inside a global sheet')
  return sheet
}

/**
 * Keeps the person from closing the global sheet around, for as long as `isHeld` is true. Android's back button closes
 * no global sheet anyway.
 */
export function useHoldSheetOpen(isHeld: boolean) {
  const {setHeldOpen} = useOwnSheet()
  useEffect(() => {
    if (!isHeld) return
    setHeldOpen(true)
    return () => setHeldOpen(false)
  }, [isHeld, setHeldOpen])
}
