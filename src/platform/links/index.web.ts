import {requireWebPage} from './requireWebPage'

const KNOWN = ['https:', 'http:', 'mailto:', 'tel:']
const LOOK_AGAIN = 250

let tab: Window | null = null

/** A browser does not tell which apps are installed. */
export async function canOpenUrl(url: string): Promise<boolean> {
  return URL.canParse(url) && KNOWN.includes(new URL(url).protocol)
}

export async function openUrl(url: string): Promise<void> {
  if (!(await canOpenUrl(url))) throw new Error(`no app opens ${url}`)
  window.open(url, '_blank', 'noopener')
}

export async function openBrowserTab(url: string | Promise<string>): Promise<void> {
  // At once: after any wait it would be blocked as a pop-up.
  const opened = window.open('', '_blank')
  try {
    const address = requireWebPage(await url)
    if (!opened) throw new Error('the browser did not allow a new tab')
    if (opened.closed) return
    tab = opened
    // Without this the page could lead the wallet's own tab to another address.
    opened.opener = null
    opened.location.href = address
  } catch (error) {
    opened?.close()
    throw error
  }
  while (!opened.closed) await new Promise(resolve => setTimeout(resolve, LOOK_AGAIN))
}

export async function closeBrowserTab(): Promise<void> {
  tab?.close()
  tab = null
}
