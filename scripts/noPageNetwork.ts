/** For tests with a page around them: nobody answers there, and the page's own `fetch` prints each failure. */
if ('happyDOM' in globalThis) {
  globalThis.fetch = async () => {
    throw new TypeError('fetch failed')
  }
}
