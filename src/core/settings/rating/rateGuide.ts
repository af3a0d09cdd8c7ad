/** When the home invites a person to rate the app: after a few transactions, until they have answered once. */
import {atom, useAtomValue, useSetAtom} from 'jotai'
import {useEffect} from 'react'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import type {BusEvents} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import {reportError} from '@/platform/crashReports'
import {CLOSED_RATE_MODAL, rateModalStateAtom} from './rateModalState'

const RATE_GUIDE_TX_THRESHOLD = isNonPublicProductionEnv ? 1 : 3
const MOST_HASHES = Math.max(10, RATE_GUIDE_TX_THRESHOLD)
const ExposureTime = {INIT: -1} as const
const DAY_MS = 86_400_000

/** Under another name everybody would be asked once more. */
const EXPOSURE = 'lastExposure_20250618_1'

interface ExposureRecord {
  /** When a transaction last found the count high enough. */
  time: number
  userViewedRate: boolean
}

interface RateGuideLastExposure {
  txCount: number
  latestTxHashes: string[]
  [EXPOSURE]: ExposureRecord
}

function getDefaultRateGuideLastExposure(exposure?: Partial<ExposureRecord>): RateGuideLastExposure {
  return {txCount: 0, latestTxHashes: [], [EXPOSURE]: {time: ExposureTime.INIT, userViewedRate: false, ...exposure}}
}

export const rateGuideLastExposureAtom = atomByMMKV<Partial<RateGuideLastExposure>>(
  '@RateGuideLastExposure',
  getDefaultRateGuideLastExposure(),
)

/** The stored record, with the default for whatever it lacks. */
const recordAtom = atom(get => {
  const {[EXPOSURE]: exposure, ...counted} = get(rateGuideLastExposureAtom)
  return {...getDefaultRateGuideLastExposure(exposure), ...counted}
})

const shouldShowAtom = atom(get => {
  const record = get(recordAtom)
  return record.txCount >= RATE_GUIDE_TX_THRESHOLD && userCouldRated(record[EXPOSURE])
})

/** This very millisecond counts: the question is asked as soon as the time was written, and not again. */
function userCouldRated({time, userViewedRate}: ExposureRecord): boolean {
  return !userViewedRate && time > 0 && time <= Date.now()
}

const countTxAtom = atom(null, (get, set, hash?: string) => {
  const {latestTxHashes: known, [EXPOSURE]: exposure} = get(recordAtom)
  const latestTxHashes = (hash && !known.includes(hash) ? [...known, hash] : known).slice(0, MOST_HASHES)
  const txCount = latestTxHashes.length
  const time = txCount >= RATE_GUIDE_TX_THRESHOLD ? Date.now() : exposure.time
  set(rateGuideLastExposureAtom, {txCount, latestTxHashes, [EXPOSURE]: {...exposure, time}})
})

const dismissAtom = atom(null, (get, set) => {
  const {time} = get(recordAtom)[EXPOSURE]
  set(rateModalStateAtom, CLOSED_RATE_MODAL)
  set(rateGuideLastExposureAtom, getDefaultRateGuideLastExposure({time, userViewedRate: true}))
})

export function useExposureRateGuide() {
  return {shouldShowRateGuideOnHome: useAtomValue(shouldShowAtom), disableExposureRateGuide: useSetAtom(dismissAtom)}
}

/** Counts the transactions that the wallet has sent and seen mined. One component at the top of the app calls this. */
export function useIncreaseTxCountOnAppTop({isTop = false}: {isTop?: boolean} = {}) {
  const countTx = useSetAtom(countTxAtom)
  useEffect(() => {
    if (!isTop) return
    function count({hash}: BusEvents['TX_COMPLETED'][0]) {
      try {
        countTx(hash)
      } catch (error) {
        // A count that cannot be saved must not break the watcher that tells of the transaction.
        reportError(error)
      }
    }
    eventBus.on(EVENTS.TX_COMPLETED, count)
    return () => void eventBus.off(EVENTS.TX_COMPLETED, count)
  }, [isTop, countTx])
}

/** For developers: makes the invitation show at once. */
export function useMakeMockDataForRateGuideExposure() {
  const save = useSetAtom(rateGuideLastExposureAtom)
  return {mockExposureRateGuide: () => save(earnedYesterday())}
}

function earnedYesterday(): RateGuideLastExposure {
  return {
    ...getDefaultRateGuideLastExposure({time: Date.now() - DAY_MS}),
    txCount: RATE_GUIDE_TX_THRESHOLD,
    latestTxHashes: Array.from({length: RATE_GUIDE_TX_THRESHOLD}, (_, index) => `0x${index + 1}`),
  }
}
