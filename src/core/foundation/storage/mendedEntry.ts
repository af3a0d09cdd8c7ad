import {reportError} from '@/platform/crashReports'
import type {Shape} from '../api/shapes/Shape'
import {copyOf} from '../copyOf'
import {isRecord} from '../isRecord'

/**
 * The stored entry laid over the template. Damaged data costs its own part, never the start of the app: what is of
 * another kind than in the template is the template's, and an empty entry of a list or map is left out.
 */
export function mendedEntry<T extends object>(template: T, entry: unknown, shape?: Shape): T {
  const value = Object.assign(copyOf(template), isRecord(entry) && mended(template, entry))
  shape?.(value)
  return value
}

function mended(template: unknown, stored: unknown): unknown {
  if (!isThere(template)) return stored
  if (!isOfSameKind(template, stored)) {
    if (isThere(stored)) reportError(new Error(`A store holds a ${kindOf(stored)} in place of a ${kindOf(template)}`))
    return copyOf(template)
  }
  if (Array.isArray(stored)) return stored.filter(isThere)
  if (!isRecord(stored) || !isRecord(template)) return stored

  const fields = Object.entries(template)
  if (!fields.length) return Object.fromEntries(Object.entries(stored).filter(([, value]) => isThere(value)))
  return {...stored, ...Object.fromEntries(fields.map(([field, initial]) => [field, mended(initial, stored[field])]))}
}

/** Whether a stored value can be used where the initial one can. Where that is nothing, everything can. */
export function isOfSameKind(initial: unknown, stored: unknown): boolean {
  return !isThere(initial) || (isThere(stored) && kindOf(stored) === kindOf(initial))
}

function kindOf(value: unknown): string {
  return Array.isArray(value) ? 'list' : typeof value
}

function isThere(value: unknown): boolean {
  return value !== undefined && value !== null
}
