import {isRecord} from '@/core/foundation/isRecord'

/** Large numbers, which JSON lacks, are written as decimal texts. */
export function jsonText(value: unknown, indent: number): string {
  return JSON.stringify(value, (_, member) => (typeof member === 'bigint' ? member.toString() : member), indent) ?? ''
}

/** A member of a request that came from a web page, if it is a text. */
export function textMember(raw: unknown, name: string): string | undefined {
  const member = isRecord(raw) ? raw[name] : undefined
  return typeof member === 'string' ? member : undefined
}
