import {osName} from '../os'
import type {PageState} from './WebViewProps'

type Load = Pick<PageState, 'url' | 'loading'>

/**
 * Tells loads from pages that only change their own address: phones report both in the same way. Such a page is still
 * there, and waits for answers.
 */
export class PageLoads {
  #url = ''
  #isLoading = false

  /** Whether another document begins. */
  isNewPage(load: Load): boolean {
    const isNew = osName() === 'ios' ? !this.#isJump(load) : !this.#isOwnChange(load)
    this.#url = load.url
    this.#isLoading ||= isNew
    return isNew
  }

  end({url}: Pick<Load, 'url'>) {
    this.#url = url
    this.#isLoading = false
  }

  /** iOS reports those to a place in the page. */
  #isJump({url}: Load): boolean {
    return url !== this.#url && url.includes('#') && withoutPlace(url) === withoutPlace(this.#url)
  }

  /** Android reports all of them. A load that is taken for one costs nothing: the site is the same. */
  #isOwnChange({url, loading}: Load): boolean {
    return originOf(url) === originOf(this.#url) && (this.#isLoading || !loading)
  }
}

const withoutPlace = (url: string) => url.split('#')[0]
const originOf = (url: string) => /^https?:\/\/[^/?#]+/.exec(url)?.[0] ?? url
