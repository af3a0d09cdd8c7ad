import {useAtom} from 'jotai'
import {procedureAtom} from './procedureAtom'

type DeferredImport = () => Promise<void>

function newProc(): {confirmPasswordCB: DeferredImport} {
  return {confirmPasswordCB: async () => {}}
}

const importAddressProcAtom = procedureAtom(newProc)

/** An import that waits until the person has chosen the wallet's first password. */
export function useImportAddressProc() {
  const [{confirmPasswordCB}, setProc] = useAtom(importAddressProcAtom)
  return {
    confirmCB: confirmPasswordCB,
    setConfirmCB: (run: DeferredImport) => setProc({confirmPasswordCB: run}),
    resetImportAddressProc: () => setProc(newProc()),
  }
}
