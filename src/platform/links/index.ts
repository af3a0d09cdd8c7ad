import {requireWebPage} from './requireWebPage'

const opened: string[] = []

/** Whether the system tells of an app for the URL. A phone denies having one for any scheme that is not declared. */
export async function canOpenUrl(url: string): Promise<boolean> {
  return URL.canParse(url)
}

/** Hands the URL to the system, which opens the app that belongs to it. Rejects when there is none. */
export async function openUrl(url: string): Promise<void> {
  if (!URL.canParse(url)) throw new Error(`no app opens ${url}`)
  opened.push(url)
}

/**
 * Shows a web page in a browser tab over the app. The promise settles when the tab is closed. A browser allows a new
 * tab only right after a press: give an address that has to be fetched first as its promise.
 */
export async function openBrowserTab(url: string | Promise<string>): Promise<void> {
  await openUrl(requireWebPage(await url))
}

/** Closes the tab that `openBrowserTab` opened, if it is still there. */
export async function closeBrowserTab(): Promise<void> {}

/** For tests: what was opened, oldest first. */
export function openedUrls(): readonly string[] {
  return opened
}
