import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'

/**
 * When the last sync of an address's history started, in milliseconds since the epoch; 0 or nothing is never. Addresses
 * are in lower case.
 */
export const historyTimeAtom = atomByMMKV<Record<string, number>>('@HistoryTimeDictV2', {})
