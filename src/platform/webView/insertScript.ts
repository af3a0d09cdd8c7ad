const LOCAL = ['127.0.0.1', 'localhost']

/**
 * Nobody can put a script into the page of another origin, so the local network's dapps do it themselves: they take a
 * script and begin their framed pages with it. Pages from elsewhere show without the wallet.
 */
export async function insertScript(url: string, script: string): Promise<void> {
  if (!URL.canParse(url) || !LOCAL.includes(new URL(url).hostname)) return
  try {
    const {ok, statusText} = await fetch(new URL('/page-script', url), {method: 'POST', body: script})
    if (!ok) throw new Error(statusText)
  } catch (error) {
    console.warn(`${url} takes no script and shows without the wallet.`, error)
  }
}
