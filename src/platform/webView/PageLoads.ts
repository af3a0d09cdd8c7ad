import type {PageState} from './WebViewProps'

type Load = Pick<PageState, 'url' | 'loading'>

/**
 * Knows which document a phone's web view shows. Phones also report addresses that were only asked for: a page can begin
 * to load another site, give up, and stay on screen.
 */
export class PageLoads {
  #url = ''
  #isLoading = false

  /** A document has come on screen. */
  commit({url}: Pick<Load, 'url'>) {
    this.#url = url
    this.#isLoading = true
  }

  /**
   * Android reports a new document and a page that only changes its own address in the same way. Such a page is still
   * there, and waits for answers. A load that is taken for one stays on the same site, and its document makes itself
   * known to the wallet.
   */
  isNewPage({url, loading}: Load): boolean {
    return !this.#isOfShownSite(url) || (loading && !this.#isLoading)
  }

  /** The report, with the address of the document on screen. A document can move only within its own site. */
  follow<Report extends Pick<Load, 'url'>>(report: Report): Report {
    if (this.#isOfShownSite(report.url)) this.#url = report.url
    return {...report, url: this.#url}
  }

  end() {
    this.#isLoading = false
  }

  #isOfShownSite(url: string): boolean {
    return originOf(url) === originOf(this.#url)
  }
}

const originOf = (url: string) => /^https?:\/\/[^/?#]+/.exec(url)?.[0] ?? url
