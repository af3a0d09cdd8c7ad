const PAUSE = 500
const MAX_WAIT = 30_000

/** iOS may list a file that is not on the phone yet as ".name.icloud". */
export function nameBehindPlaceholder(name: string): string {
  return name.replace(/^\.(.+)\.icloud$/, '$1')
}

interface Download {
  start(): Promise<unknown>
  read(): Promise<unknown>
}

/**
 * iOS only starts a download and does not tell its end. A refused start says nothing: the file may be on the phone, or
 * known to iCloud but not to the phone's folder yet. False when the file could not be read in time.
 */
export async function waitUntilReadable({start, read}: Download): Promise<boolean> {
  await succeeds(start)
  return waitUntil(() => succeeds(read))
}

/** Asks again and again. False when the transfer has not ended in time. */
export async function waitUntil(hasEnded: () => Promise<boolean>): Promise<boolean> {
  for (let waited = 0; !(await hasEnded()); waited += PAUSE) {
    if (waited >= MAX_WAIT) return false
    await new Promise(resolve => setTimeout(resolve, PAUSE))
  }
  return true
}

function succeeds(call: () => Promise<unknown>): Promise<boolean> {
  return call().then(
    () => true,
    () => false,
  )
}
