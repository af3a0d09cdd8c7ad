/**
 * The pages that one frame has shown. The browser's own history is shared by the app and all its frames: going back in
 * one tab would move another tab, or the app.
 */
export class FrameHistory {
  #urls: string[] = []
  #index = -1

  get url(): string {
    return this.#urls[this.#index] ?? ''
  }

  get reach() {
    return {canGoBack: this.#index > 0, canGoForward: this.#index < this.#urls.length - 1}
  }

  push(url: string) {
    if (url === this.url) return
    this.#urls = [...this.#urls.slice(0, this.#index + 1), url]
    this.#index += 1
  }

  replace(url: string) {
    this.#index = Math.max(this.#index, 0)
    this.#urls[this.#index] = url
  }

  /** False when there is no page in that direction. */
  move(step: -1 | 1): boolean {
    if (this.#urls[this.#index + step] === undefined) return false
    this.#index += step
    return true
  }
}
