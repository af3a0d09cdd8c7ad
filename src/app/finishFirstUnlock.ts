import {securityEngineService} from '@/core/container'

let finished: Promise<void> | undefined

/** What only an unlocked wallet needs, once. After a failure the next unlock tries again. */
export function finishFirstUnlock(): Promise<void> {
  finished ??= securityEngineService.init().catch(error => {
    finished = undefined
    throw error
  })
  return finished
}
