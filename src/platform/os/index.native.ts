import {Platform} from 'react-native'
import type {OsName} from './OsName'

export type {OsName} from './OsName'

export function osName(): OsName {
  return Platform.OS === 'ios' ? 'ios' : 'android'
}

export function pretendOs(_name: OsName) {
  throw new Error('a phone cannot pretend to be another one')
}
