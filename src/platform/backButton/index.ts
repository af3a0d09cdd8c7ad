/** True when the handler dealt with the press; else the one registered before it is asked. */
type Handler = () => boolean

const handlers: Handler[] = []

/** Android's back button, newest handler first. Returns the function that removes the handler. */
export function onBackButton(handler: Handler): () => void {
  handlers.push(handler)
  return () => {
    const at = handlers.lastIndexOf(handler)
    if (at >= 0) handlers.splice(at, 1)
  }
}

/** For tests: whether a handler dealt with the press. */
export function pressBackButton(): boolean {
  return [...handlers].reverse().some(handler => handler())
}
