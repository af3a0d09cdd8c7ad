declare global {
  interface Document {
    /** Of old web views. */
    selection?: {empty(): void}
  }
}

if (window.getSelection) window.getSelection()?.removeAllRanges()
else document.selection?.empty()
