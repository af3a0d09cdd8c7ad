const LOCAL = ['127.0.0.1', 'localhost']

/**
 * Nobody can put a script into the page of another origin, so the local network's sites do it themselves: they take a
 * script and begin their framed pages with it. False for a site that does not.
 */
export async function insertScript(url: string, script: string): Promise<boolean> {
  if (!URL.canParse(url) || !LOCAL.includes(new URL(url).hostname)) return false
  return fetch(new URL('/page-script', url), {method: 'POST', body: script}).then(
    ({ok}) => ok,
    () => false,
  )
}
