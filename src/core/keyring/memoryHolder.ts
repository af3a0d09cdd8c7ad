import {keyringService} from '@/core/container'
import {randomUUID} from '@/platform/crypto'

/**
 * Keeps in memory what screens hand on to each other and nobody else may see. Routes reach the address bar and the
 * history of a browser, so they carry only the handle. No value outlasts the lock.
 */
export function memoryHolder<Value>() {
  const values = new Map<string, Value>()
  const clear = () => values.clear()
  keyringService.on('lock', clear)
  keyringService.on('deletedAllKeys', clear)
  return {
    put(value: Value): string {
      const handle = randomUUID()
      values.set(handle, value)
      return handle
    },
    /** Nothing after the flow has ended or the wallet was locked: the screen then leaves. */
    get: (handle: string | undefined): Value | undefined => (handle === undefined ? undefined : values.get(handle)),
    drop: (handle: string | undefined) => void (handle !== undefined && values.delete(handle)),
    /** The last screen of a flow calls this. */
    clear,
  }
}
