/** True when the handler dealt with the press; else the one registered before it is asked. */
export type Handler = () => boolean

const handlers: Handler[] = []

export function addHandler(handler: Handler): () => void {
  handlers.push(handler)
  return () => {
    const at = handlers.lastIndexOf(handler)
    if (at >= 0) handlers.splice(at, 1)
  }
}

/** Newest handler first. Whether one of them dealt with the press. */
export function askHandlers(): boolean {
  return [...handlers].reverse().some(handler => handler())
}
