import {addHandler, askHandlers, type Handler} from './handlers'

/** Android's back button, newest handler first. Returns the function that removes the handler. */
export function onBackButton(handler: Handler): () => void {
  return addHandler(handler)
}

/** For tests: whether a handler dealt with the press. */
export function pressBackButton(): boolean {
  return askHandlers()
}
