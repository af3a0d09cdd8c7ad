/** Posts a message to the page's own window, if that still shows a page of this origin. */
export function JS_POST_MESSAGE_TO_PROVIDER(message: unknown, origin: string): string {
  // Blank pages have no origin that could be named.
  const target = origin.startsWith('about:') ? `location.protocol === 'about:' ? '/' : 'about:blank'` : toScript(origin)
  const post = `window.postMessage(${toScript(message)}, ${target})`
  return `try {${post}} catch (error) {console.warn('[ferno-post-message-to-provider]', error)};true;`
}

/** A value as a piece of a script, which it cannot leave, nor the HTML page around it. */
export function toScript(value: unknown): string {
  return (JSON.stringify(value) ?? 'undefined').replace(
    /[<\u2028\u2029]/g,
    character => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  )
}
