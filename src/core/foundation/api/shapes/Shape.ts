import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {isRecord} from '../../isRecord'
import {HttpError} from '../fetchBody'

/** Gives a value of a reply as the app may rely on it, or throws a `Misfit`. Lists and records are mended in place. */
export type Shape<Value = unknown> = (value: unknown) => Value

class Misfit extends Error {
  override name = 'Misfit'
}

/** The reply, mended where it can be. One that does not fit fails like one that was damaged on its way. */
export function fitted<Reply>(reply: unknown, shape: Shape<Reply>): Reply {
  try {
    return shape(reply)
  } catch (cause) {
    if (!(cause instanceof Misfit)) throw cause
    throw new HttpError('damaged', t('background.error.serverUnreadable'), {cause})
  }
}

export function misfit(expected: string): never {
  throw new Misfit(`is not ${expected}`)
}

/** For a reply that nobody relies on. */
export const anything: Shape = value => value

export const text: Shape<string> = value => (typeof value === 'string' ? value : misfit('a text'))

export const flag: Shape<boolean> = value => (typeof value === 'boolean' ? value : misfit('true or false'))

/** A number, also when it is written as a text. */
export const figure: Shape<number> = value => {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : misfit('a number')
}

/** A number that stays as it is written, because it may have more digits than a `number` keeps. */
export const quantity: Shape = value => {
  figure(value)
  return value
}

/** An exact amount or a time, which the server may leave out or send as an empty text. */
export const optionalQuantity: Shape = value => (value === '' ? value : optional(quantity)(value))

/** Null says "there is none", as of a token without a price. A field that is missing says nothing, and fails. */
export function orNone<Value, None extends Value | null>(shape: Shape<Value>, none: None): Shape<Value | None> {
  return value => (value === null ? none : shape(value))
}

/** The server leaves the field out, or sends null, when there is none. */
export function ifAny<Value>(shape: Shape<Value>, none: Value): Shape<Value> {
  return value => (value === undefined || value === null ? none : shape(value))
}

/** A name or a picture. Without it a record is still of use. */
export const label: Shape<string> = value => (typeof value === 'string' ? value : '')

/** May be missing or null, but not something else. */
export function optional<Value>(shape: Shape<Value>): Shape<Value | null | undefined> {
  return value => (value === undefined || value === null ? value : shape(value))
}

/** What does not fit is replaced. */
export function orElse<Value, Other>(shape: Shape<Value>, replace: Shape<Other>): Shape<Value | Other> {
  return value => {
    try {
      return shape(value)
    } catch (error) {
      if (error instanceof Misfit) return replace(value)
      throw error
    }
  }
}

/** Nothing depends on it: what does not fit is left out. */
export const extra = <Value>(shape: Shape<Value>) => orElse(optional(shape), () => undefined)

export function list<Item>(item: Shape<Item>): Shape<Item[]> {
  return value => {
    if (!Array.isArray(value)) return misfit('a list')
    for (let index = 0; index < value.length; index++) value[index] = within(index, item, value[index])
    return value
  }
}

/** A list to choose from: a damaged entry does not take the others with it. One in which none is whole is damaged. */
export function choices<Item>(item: Shape<Item>): Shape<Item[]> {
  const entries = list(item)
  const ifWhole = orElse(item, () => undefined)
  return value => {
    const whole = Array.isArray(value) ? value.map(ifWhole).filter(entry => entry !== undefined) : []
    return whole.length ? whole : entries(value)
  }
}

/** The server leaves the list out, or sends null, when it is empty. */
export const listIfAny = <Item>(item: Shape<Item>): Shape<Item[]> => {
  const entries = list(item)
  return value => (value === undefined || value === null ? [] : entries(value))
}

/** A list that only adorns its record. */
export const extraList = <Item>(item: Shape<Item>): Shape<Item[]> => orElse(list(item), () => [])

/** Fields that are not named pass as they are: what the type says of them is only expected. */
export function record<Of>(fields: {[Name in keyof Of]?: Shape<Of[Name]> | Shape}): Shape<Of> {
  const entries = Object.entries<Shape | undefined>(fields)
  return value => {
    if (!isRecord(value)) return misfit('a record')
    for (const [name, shape] of entries) {
      const given = value[name]
      const kept = shape ? within(name, shape, given) : given
      if (kept === given) continue
      if (kept === undefined) delete value[name]
      else value[name] = kept
    }
    return value as Of
  }
}

/** Whether a value that the wallet itself has stored can be relied on. One that cannot is reported. */
export function isUsable(shape: Shape, value: unknown): boolean {
  try {
    shape(value)
    return true
  } catch (error) {
    if (!(error instanceof Misfit)) throw error
    reportError(error)
    return false
  }
}

/** Of a list or dictionary that the wallet itself has stored: an entry that does not fit is reported and left out. */
export function usableEntries(entry: Shape): Shape {
  const isKept = (value: unknown) => isUsable(entry, value)
  return value => {
    if (Array.isArray(value)) return value.filter(isKept)
    if (!isRecord(value)) return misfit('a list or a record')
    return Object.fromEntries(Object.entries(value).filter(([, each]) => isKept(each)))
  }
}

/** A record whose keys are data, such as ids. */
export function dictionary<Entry>(entry: Shape<Entry>): Shape<Record<string, Entry>> {
  return value => {
    if (!isRecord(value)) return misfit('a record')
    for (const key of Object.keys(value)) value[key] = within(key, entry, value[key])
    return value as Record<string, Entry>
  }
}

/** Adds the place to the message, which then reads like "chain_list 0 usd_value is not a number". */
function within<Value>(place: string | number, shape: Shape<Value>, value: unknown): Value {
  try {
    return shape(value)
  } catch (error) {
    if (error instanceof Misfit) error.message = `${place} ${error.message}`
    throw error
  }
}
