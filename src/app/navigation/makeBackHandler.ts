/** How long the hint counts. */
const WINDOW_MS = 2500

interface BackActions {
  /** False when there is nothing to go back to. */
  goBack(): boolean
  showHint(): void
  /** Throws when the app cannot end itself. */
  exit(): void
}

/** Android's back button: it goes back, and where that is not possible the second press within 2.5 s ends the app. */
export function makeBackHandler({goBack, showHint, exit}: BackActions): () => void {
  let hintedAt = Number.NEGATIVE_INFINITY
  return () => {
    if (goBack()) {
      hintedAt = Number.NEGATIVE_INFINITY
    } else if (performance.now() - hintedAt < WINDOW_MS) {
      exit()
    } else {
      hintedAt = performance.now()
      showHint()
    }
  }
}
