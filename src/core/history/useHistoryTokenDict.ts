import {useAtom} from 'jotai'
import {historyTimeAtom} from '@/core/database/historyTimeAtom'
import {ensureNoDataAtom, historyLoadingAtom, projectDictAtom, tokenDictAtom} from './historyAtoms'

function withTime(address: string, time = Date.now()) {
  return (times: Record<string, number>) => ({...times, [address.toLowerCase()]: time})
}

/** The dictionaries of the history screens, and how far each address is synced. */
export function useHistoryTokenDict() {
  const [tokenDict, setTokenDict] = useAtom(tokenDictAtom)
  const [projectDict, setProjectDict] = useAtom(projectDictAtom)
  const [updateHistoryTime, setUpdateHistoryTime] = useAtom(historyTimeAtom)
  const [historyEnsureNoData, setHistoryEnsureNoData] = useAtom(ensureNoDataAtom)
  const [historyLoading, setHistoryLoading] = useAtom(historyLoadingAtom)

  return {
    projectDict,
    setProjectDict,
    tokenDict,
    setTokenDict,
    resetUpdateHistoryTime: () => setUpdateHistoryTime({}),
    updateHistoryTime,
    updateHistoryTimeSingleAddress: (address: string, time?: number) => setUpdateHistoryTime(withTime(address, time)),
    historyEnsureNoData,
    setHistoryEnsureNoData,
    historyLoading,
    setHistoryLoading,
  }
}
