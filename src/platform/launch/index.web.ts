import {randomUUID} from '../crypto'
import type {LaunchProperties} from './LaunchProperties'

export type {LaunchProperties} from './LaunchProperties'

const KEY = 'ferno.launch.vorrinCode'

export async function launchProperties(): Promise<LaunchProperties> {
  await scriptsHaveRun()
  const vorrinCode = localStorage.getItem(KEY) ?? randomUUID()
  localStorage.setItem(KEY, vorrinCode)
  return {vorrinCode}
}

/** The entry is the first of the page's scripts, and what it loads next needs the others. */
async function scriptsHaveRun() {
  if (document.readyState === 'complete') return
  await new Promise(resolve => {
    document.addEventListener('DOMContentLoaded', resolve, {once: true})
    window.addEventListener('load', resolve, {once: true})
  })
}
