import {isRecord} from '@/core/foundation/isRecord'

/** What becomes of a field. Undefined leaves it out. */
export const SPOILS = {
  missing: () => undefined,
  null: () => null,
  'of another type': (value: unknown) => (typeof value === 'string' ? {text: value} : 'nonsense'),
} satisfies Record<string, (value: unknown) => unknown>

export type Spoil = keyof typeof SPOILS

/** A copy of a real answer in which the fields that `isHit` names are spoiled, at every depth and in every item. */
export function distort(answer: unknown, spoil: Spoil, isHit: (name: string) => boolean): unknown {
  if (Array.isArray(answer)) return answer.map(item => distort(item, spoil, isHit))
  if (!isRecord(answer)) return answer
  const fields = Object.entries(answer).map(([name, value]) => [
    name,
    isHit(name) ? SPOILS[spoil](value) : distort(value, spoil, isHit),
  ])
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined))
}
