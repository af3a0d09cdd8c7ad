import {atom, useAtom} from 'jotai'
import type {HistoryProject} from '@/core/foundation/api/records/history'
import {appJsonStore, atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import type {HistoryTokenDict} from './historyItem'
import {HISTORY_TOKEN_DICT} from './historyTokenDict'

type Change<T> = T | ((known: T) => T)

const storedTokenDictAtom = atomByMMKV<HistoryTokenDict>(HISTORY_TOKEN_DICT, {})

/** The history service writes tokens into the stored entry too, so changes start from there. */
const tokenDictAtom = atom(
  get => get(storedTokenDictAtom),
  (_get, set, change: Change<HistoryTokenDict>) => {
    const known = appJsonStore.getItem<HistoryTokenDict>(HISTORY_TOKEN_DICT, {})
    set(storedTokenDictAtom, typeof change === 'function' ? change(known) : change)
  },
)

const projectDictAtom = atomByMMKV<Record<string, HistoryProject>>('@HistoryProjectDict', {})

/** When the last sync of an address started, in milliseconds since the epoch; 0 or nothing is never. */
const historyTimeAtom = atomByMMKV<Record<string, number>>('@HistoryTimeDictV2', {})

/** Addresses without any history. */
const ensureNoDataAtom = atomByMMKV<Record<string, boolean>>('@historyEnsureNoDataDict', {})

const loadingAtom = atomByMMKV<Record<string, boolean>>('@historyLoadingDict', {})

/** What the history screens remember between runs. */
export function useHistoryTokenDict() {
  const [tokenDict, setTokenDict] = useAtom(tokenDictAtom)
  const [projectDict, setProjectDict] = useAtom(projectDictAtom)
  const [updateHistoryTime, setUpdateHistoryTime] = useAtom(historyTimeAtom)
  const [historyEnsureNoData, setHistoryEnsureNoData] = useAtom(ensureNoDataAtom)
  const [historyLoading, setHistoryLoading] = useAtom(loadingAtom)

  return {
    projectDict,
    setProjectDict,
    tokenDict,
    setTokenDict,
    resetUpdateHistoryTime: () => setUpdateHistoryTime({}),
    updateHistoryTime,
    updateHistoryTimeSingleAddress: (address: string, time = Date.now()) =>
      setUpdateHistoryTime(times => ({...times, [address.toLowerCase()]: time})),
    historyEnsureNoData,
    setHistoryEnsureNoData,
    historyLoading,
    setHistoryLoading,
  }
}
