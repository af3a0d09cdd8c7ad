import type {PageWindow} from './Port'

interface Ref<Value> {
  current: Value
}

/** What is known about a web view, kept up to date by whoever shows it. */
export interface PageRefs {
  /** Of the web view; it stays the same for the view's whole life. */
  webviewIdRef: Ref<string>
  urlRef: Ref<string>
  titleRef: Ref<string>
  iconRef: Ref<string | null | undefined>
}

export interface WebviewRefs extends PageRefs {
  webviewRef: Ref<PageWindow | null>
}
