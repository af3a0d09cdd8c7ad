import {osName} from '../os'

type Handler = () => boolean

const handlers: Handler[] = []

/** The Escape key plays Android's back button. */
export function onBackButton(handler: Handler): () => void {
  if (!handlers.length) window.addEventListener('keydown', press)
  handlers.push(handler)
  return () => {
    const at = handlers.lastIndexOf(handler)
    if (at >= 0) handlers.splice(at, 1)
    if (!handlers.length) window.removeEventListener('keydown', press)
  }
}

function press(event: KeyboardEvent) {
  if (event.key === 'Escape' && osName() === 'android') [...handlers].reverse().some(handler => handler())
}
