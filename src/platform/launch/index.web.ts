import {randomUUID} from '../crypto'
import type {LaunchProperties} from './LaunchProperties'

export type {LaunchProperties} from './LaunchProperties'

const KEY = 'ferno.launch.vorrinCode'

export async function launchProperties(): Promise<LaunchProperties> {
  const vorrinCode = localStorage.getItem(KEY) ?? randomUUID()
  localStorage.setItem(KEY, vorrinCode)
  return {vorrinCode}
}
