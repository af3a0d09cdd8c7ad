import {atom} from 'jotai'

/** True asks the portfolio tab to refresh everything. The tab sets it back. */
export const triggerUpdateAtom = atom(false)
