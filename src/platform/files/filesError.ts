const listeners = new Set<(error: Error) => void>()
let unheard: Error | undefined

export function filesFailed(error: Error) {
  if (!listeners.size) unheard = error
  for (const listener of [...listeners]) listener(error)
}

/** Runs a write of the file. Of a failure hear both its caller and the listeners. */
export function reportFailure(file: string, write: () => void) {
  try {
    write()
  } catch (cause) {
    const error = new Error(`Could not save: ${file}`, {cause})
    filesFailed(error)
    throw error
  }
}

/** A listener that comes late still hears of the last failure that nobody heard. */
export function onFilesError(listener: (error: Error) => void): () => void {
  listeners.add(listener)
  if (unheard) listener(unheard)
  unheard = undefined
  return () => void listeners.delete(listener)
}
