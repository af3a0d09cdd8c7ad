import {osName} from '../os'
import {addHandler, askHandlers, type Handler} from './handlers'

/** What lies over the rest, in the order in which it opened. */
const closers: Handler[] = []

/** The Escape key plays Android's back button where it has nothing to close. */
export function onBackButton(handler: Handler): () => void {
  return addHandler(handler)
}

export function onEscapeKey(close: Handler): () => void {
  closers.push(close)
  return () => void closers.splice(closers.lastIndexOf(close), 1)
}

// A dialog hears the release of the key first, and keeps it to itself.
window.addEventListener('keyup', ({key, code}) => {
  if (key !== 'Escape') return
  // The button beside the phone gives this code: it is no key, and closes only what Android's button closes.
  const isClosed = code !== 'BrowserBack' && closers.at(-1)?.()
  if (!isClosed && osName() === 'android') askHandlers()
})
