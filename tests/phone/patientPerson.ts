import {setImmediate as nextTurn} from 'node:timers/promises'
import {expect, vi} from 'vitest'
import type {Person} from './startPhone'

export type PatientPerson = ReturnType<typeof patient>

/** Each step lets the app draw what the one before did, and is tried until the screen allows it. */
export function patient(person: Person) {
  const soon = <Result>(step: () => Result) => nextTurn().then(() => vi.waitFor(step, {timeout: 60_000}))
  const find = (pattern: RegExp) =>
    person.texts().find(text => pattern.test(text)) ?? expect.fail(`no ${pattern} in ${person.texts()}`)
  return {
    ...person,
    loadPage: () => soon(person.loadPage),
    press: (label: string, before?: string) => soon(() => person.press(label, before)),
    type: (label: string, text: string) => soon(() => person.type(label, text)),
    see: (pattern: RegExp) => soon(() => find(pattern)),
  }
}
