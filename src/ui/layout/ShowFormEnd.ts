import {createContext} from 'react'

/** Scrolls the form around to its end, once for each payment: who types on is left in peace. Elsewhere it does nothing. */
export const ShowFormEnd = createContext((_hash: string) => {})
