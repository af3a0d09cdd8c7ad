/**
 * A browser scrolls whatever hides its overflow when something outside it takes the focus, such as a field in a sheet
 * that is still on its way up; the sheet would stay displaced. Returns the function that ends this.
 */
export function keepHiddenOverflowStill(): () => void {
  document.addEventListener('scroll', scrollBack, true)
  return () => document.removeEventListener('scroll', scrollBack, true)
}

function scrollBack({target}: Event) {
  if (target instanceof HTMLElement && getComputedStyle(target).overflowY === 'hidden') target.scrollTop = 0
}

/** A desktop's scroll bar takes room from the content. */
export const scrollIndicatorFloats = false
