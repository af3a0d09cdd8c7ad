import {reportError} from '@/platform/crashReports'
import type {StorageAdapter} from './StorageAdapter'

/**
 * Gives a function that makes a write, and says whether it could. A full disk refuses one after the other, so of a row
 * of failures only the first is reported. A write may also give an error that it has got round.
 */
export function reportingFirstFailure(extra?: Record<string, unknown>) {
  let hasReported = false
  return (write: () => unknown): boolean => {
    let isWritten = false
    let failure: unknown
    try {
      failure = write()
      isWritten = true
    } catch (error) {
      failure = error
    }
    if (failure && !hasReported) reportError(failure, extra)
    hasReported = Boolean(failure)
    return isWritten
  }
}

/** One part that JSON refuses must not cost all others: the rest is written, and its error is given. */
export function setItemWhole(storage: StorageAdapter, name: string, value: object): unknown {
  try {
    storage.setItem(name, value)
    return undefined
  } catch (error) {
    // A file that cannot be written fails again here.
    storage.setItem(name, JSON.parse(JSON.stringify(value, tolerantReplacer())))
    return error
  }
}

/** Writes a bigint as its decimal text, and leaves out an object where it stands inside itself. */
function tolerantReplacer() {
  const ancestors: unknown[] = []
  return function (this: unknown, _key: string, value: unknown): unknown {
    if (typeof value === 'bigint') return String(value)
    ancestors.length = ancestors.indexOf(this) + 1
    if (ancestors.includes(value)) return undefined
    ancestors.push(value)
    return value
  }
}
