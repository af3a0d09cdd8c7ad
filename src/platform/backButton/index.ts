import {addHandler, askHandlers, type Handler} from './handlers'

/** Android's back button, newest handler first. Returns the function that removes the handler. */
export function onBackButton(handler: Handler): () => void {
  return addHandler(handler)
}

/** Closes what a press beside it closes. Only browsers have the key. Returns the function that removes the handler. */
export function onEscapeKey(_close: () => void): () => void {
  return () => {}
}

/** For tests: whether a handler dealt with the press. */
export function pressBackButton(): boolean {
  return askHandlers()
}
