import type {OsName} from './OsName'

export type {OsName} from './OsName'

const KEY = 'ferno.simulation.os'

/** A browser follows Android's rules until somebody asks for the other ones. */
export function osName(): OsName {
  return localStorage.getItem(KEY) === 'ios' ? 'ios' : 'android'
}

export function pretendOs(name: OsName) {
  localStorage.setItem(KEY, name)
}
