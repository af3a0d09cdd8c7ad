import {addHandler, askHandlers, type Handler} from './handlers'

/** Android's back button, newest handler first. Returns the function that removes the handler. */
export function onBackButton(handler: Handler): () => void {
  return addHandler(handler)
}

/**
 * For what lies over the rest, such as a sheet. The newest handler alone is asked, and says whether it has closed: what
 * has to stay open also keeps what is under it. Only browsers have the key. Returns the function that removes the handler.
 */
export function onEscapeKey(_close: Handler): () => void {
  return () => {}
}

/** For tests: whether a handler dealt with the press. */
export function pressBackButton(): boolean {
  return askHandlers()
}
