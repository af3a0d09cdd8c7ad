import {type Address, type Hash, isAddress, isHash} from 'viem'
import {isRecord} from '@/core/foundation/isRecord'
import {lowerCase} from '../chain/lowerCase'
import {ApiError} from './ApiError'

type Fields = Readonly<Record<string, unknown>>

/** What a caller sent, as query or as body, checked where it is read. */
export class Arguments {
  readonly #fields: Fields

  constructor(fields: Fields) {
    this.#fields = fields
  }

  has(name: string): boolean {
    return this.#fields[name] !== undefined
  }

  value(name: string): unknown {
    return this.#fields[name]
  }

  text(name: string): string {
    return this.optionalText(name) ?? refuse(name, 'is missing')
  }

  optionalText(name: string): string | undefined {
    const value = this.#fields[name]
    if (value === undefined || value === null || value === '') return undefined
    return typeof value === 'string' ? value : refuse(name, 'must be a text')
  }

  address(name: string): Address {
    const value = this.text(name)
    return isAddress(value, {strict: false}) ? lowerCase(value) : refuse(name, 'must be an address')
  }

  hash(name: string): Hash {
    const value = this.text(name).toLowerCase()
    return isHash(value) ? value : refuse(name, 'must be a hash')
  }

  /** The part of a list that `start` and `limit` ask for. */
  page<Item>(items: readonly Item[]): Item[] {
    const start = this.number('start', 0)
    return items.slice(start, start + this.number('limit', items.length))
  }

  number(name: string, fallback: number): number {
    const value = this.#fields[name]
    if (value === undefined || value === null || value === '') return fallback
    const number = Number(value)
    return Number.isFinite(number) ? number : refuse(name, 'must be a number')
  }

  /** A query carries flags as texts. */
  flag(name: string): boolean {
    return [true, 1, 'true', '1'].some(yes => yes === this.#fields[name])
  }

  /** A query carries a list as one text. */
  texts(name: string): string[] {
    const value = this.#fields[name] ?? []
    if (typeof value === 'string') return value.split(',').filter(Boolean)
    if (Array.isArray(value) && value.every(item => typeof item === 'string')) return value
    return refuse(name, 'must be a list of texts')
  }

  values(name: string): unknown[] {
    const value = this.#fields[name] ?? []
    return Array.isArray(value) ? value : refuse(name, 'must be a list')
  }

  record(name: string): Arguments {
    const value = this.#fields[name] ?? {}
    return isRecord(value) ? new Arguments(value) : refuse(name, 'must be a record')
  }

  records(name: string): Arguments[] {
    return this.values(name).map(value => (isRecord(value) ? new Arguments(value) : refuse(name, 'must hold records')))
  }

  /** A whole amount: hex or decimal text, or a number. Wallets write none as "0x". */
  quantity(name: string): bigint {
    const value = this.#fields[name] ?? 0
    if (value === '' || value === '0x') return 0n
    try {
      if (typeof value === 'string' || typeof value === 'number') return BigInt(value)
    } catch {}
    return refuse(name, 'must be a whole number')
  }
}

function refuse(name: string, reason: string): never {
  throw new ApiError(`${name} ${reason}`)
}
