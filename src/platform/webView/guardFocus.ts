/**
 * Takes the focus from a frame that is covered, and gives it back to who had it: a dapp behind a password sheet would get
 * what is typed there. Nothing keeps a page from focusing itself, not even `inert`. Sheets, tabs and the navigator's
 * screens all mark what they cover for screen readers. Gives the function that ends this.
 */
export function guardFocus(frame: HTMLIFrameElement): () => void {
  let rightful: EventTarget | null = null
  const remember = ({target}: FocusEvent) => {
    rightful = target
  }
  function takeBack() {
    if (document.activeElement !== frame || !frame.closest('[aria-hidden=true]')) return
    frame.blur()
    if (rightful instanceof HTMLElement) rightful.focus()
  }

  const covering = new MutationObserver(takeBack)
  covering.observe(document.body, {attributeFilter: ['aria-hidden'], subtree: true})
  document.addEventListener('focusout', remember)
  // During the event the focus is still on its way, and would arrive in spite of this.
  const takeBackSoon = () => setTimeout(takeBack)
  window.addEventListener('blur', takeBackSoon)
  return () => {
    covering.disconnect()
    document.removeEventListener('focusout', remember)
    window.removeEventListener('blur', takeBackSoon)
  }
}
