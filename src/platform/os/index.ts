import type {OsName} from './OsName'

export type {OsName} from './OsName'

let current: OsName = 'android'

/** The phone system whose rules apply. A function, so that tests can cover both branches of a rule. */
export function osName(): OsName {
  return current
}

export function pretendOs(name: OsName) {
  current = name
}
