/**
 * Posts a message to the page's own window, if that still shows a page of this origin. The script sees to that itself:
 * a page can replace `postMessage`, and with it the check of the target, but not `location`.
 */
export function JS_POST_MESSAGE_TO_PROVIDER(message: unknown, origin: string): string {
  // Blank pages have no origin that could be named.
  const [isThere, target] = origin.startsWith('about:')
    ? [`location.protocol === 'about:'`, `'/'`]
    : [`location.origin === ${toScript(origin)}`, toScript(origin)]
  const post = `if (${isThere}) window.postMessage(${toScript(message)}, ${target})`
  return `try {${post}} catch (error) {console.warn('[ferno-post-message-to-provider]', error)};true;`
}

/** A value as a piece of a script, which it cannot leave, nor the HTML page around it. */
export function toScript(value: unknown): string {
  return (JSON.stringify(value) ?? 'undefined').replace(
    /[<\u2028\u2029]/g,
    character => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  )
}

/** Android runs a page's first script in its frames too, and a second time for web views that cannot run it early. */
export function oncePerPage(script: string): string {
  const mark = `Symbol.for('ferno-started')`
  return `if (window === window.top && !window[${mark}]) {window[${mark}] = true;\n${script}\n};true;`
}
