import {osName} from '../os'
import {addHandler, askHandlers, type Handler} from './handlers'

/** The Escape key plays Android's back button. */
export function onBackButton(handler: Handler): () => void {
  return addHandler(handler)
}

window.addEventListener('keydown', ({key}) => {
  if (key === 'Escape' && osName() === 'android') askHandlers()
})
