import type {ValueTransformer} from 'typeorm'
import {safeParseJSON} from '@/core/foundation/format/safeParse'

/** A power of two: scaling changes no digit. */
export const DECIMALS_INT_RATIO = 2 ** 20

export const columnConverter = {
  jsonObjToString: (value: unknown): string => JSON.stringify(value),
  /** Undefined for what is not JSON. */
  jsonStringToObj: <T>(text: string | null | undefined): T | undefined => safeParseJSON<T>(text),
  numberToString: (value: number | string | null | undefined): string => String(value ?? ''),
  /** More digits than a number holds stay text, unless a number is wanted `always`. */
  stringToNumber(text: string | null | undefined, always: boolean): number | string | undefined {
    if (!text) return undefined
    const number = Number(text)
    return always || String(number) === text ? number : text
  },
}

/** Scaled quantities. Integers beyond 64 bits go as text, which SQLite turns into a real number. */
export const badRealTransformer: ValueTransformer = {
  to(value: number | null | undefined) {
    const scaled = (value ?? 0) * DECIMALS_INT_RATIO
    return Math.abs(scaled) > Number.MAX_SAFE_INTEGER ? String(scaled) : scaled
  },
  // The browser gives large integers as bigint.
  from: (stored: number | bigint | null) => Number(stored) / DECIMALS_INT_RATIO,
}

/** The true value of a scaled column, for SQL. */
export function correctBadRealOnSql(column: string): string {
  return `(${column} * 1.0 / ${DECIMALS_INT_RATIO})`
}
