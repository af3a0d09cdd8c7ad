/** How far a finger or the mouse must go down, in points. */
const PULL_DISTANCE = 80

type Place = Pick<Touch, 'clientX' | 'clientY'>

/** Reports each drag downwards that began with the list at its top. Gives the function that stops listening. */
export function hearPulls(list: HTMLElement, onPulled: () => void): () => void {
  const listening = new AbortController()
  const options = {capture: true, passive: true, signal: listening.signal}
  let start: Place | undefined

  function begin(place: Place | undefined) {
    start = list.scrollTop <= 0 ? place : undefined
  }

  function end(place: Place | undefined) {
    const from = start
    start = undefined
    if (!from || !place) return
    const down = place.clientY - from.clientY
    if (down < PULL_DISTANCE || down <= Math.abs(place.clientX - from.clientX)) return
    // On its way the mouse has selected the texts of the list.
    window.getSelection()?.removeAllRanges()
    onPulled()
  }

  // Pointer events would not do: the browser cancels them as soon as a finger may scroll.
  list.addEventListener('touchstart', event => begin(event.touches[0]), options)
  list.addEventListener('touchend', event => end(event.changedTouches[0]), options)
  list.addEventListener('mousedown', begin, options)
  window.addEventListener('mouseup', end, options)
  return () => listening.abort()
}
