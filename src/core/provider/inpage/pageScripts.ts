import scripts from './pageScripts.json'

/**
 * Scripts that the wallet runs inside web pages. Their sources are in the folder `page`; `npm run settings` makes texts
 * of them.
 */
export const {SPA_urlChangeListener, JS_WINDOW_INFORMATION, JS_DESELECT_TEXT, PATCH_ANCHOR_TARGET} = scripts

/** The wallet's provider, as pages find it. */
export const entryScriptWeb3 = scripts.InpageBridgeWeb3

/** Runs in every page that may talk to the wallet, before the page's own scripts. iOS wants a value at the end. */
export const fullScript = [entryScriptWeb3, SPA_urlChangeListener, ';true;'].join('\n')

/** Posts a message to the page's own window, if that still shows a page of this origin. */
export function JS_POST_MESSAGE_TO_PROVIDER(message: unknown, origin: string): string {
  // Blank pages have no origin that could be named.
  const target = origin.startsWith('about:') ? `location.protocol === 'about:' ? '/' : 'about:blank'` : toScript(origin)
  return `(() => {
  try {
    window.postMessage(${toScript(message)}, ${target})
  } catch (error) {
    console.warn('[ferno-post-message-to-provider]', error)
  }
})();true;`
}

/** A value as a piece of a script, which it cannot leave, nor the HTML page around it. */
export function toScript(value: unknown): string {
  return (JSON.stringify(value) ?? 'undefined').replace(
    /[<\u2028\u2029]/g,
    character => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  )
}
