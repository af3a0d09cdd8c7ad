/**
 * Tests in Node.js reach only servers that they started on port 0. Everything else fails as if the machine were
 * offline, above all the local network of a running `npm start`, at which the build settings point.
 */

/** Systems hand out ports from here on to servers that ask for any. */
const FIRST_FREE_PORT = 32_768

const realFetch = globalThis.fetch

globalThis.fetch = async (input, init) => {
  const {hostname, port} = new URL(input instanceof Request ? input.url : input)
  const isOwn = ['127.0.0.1', 'localhost'].includes(hostname) && Number(port) >= FIRST_FREE_PORT
  if (!isOwn) throw new TypeError('fetch failed', {cause: `tests do not reach ${hostname}:${port}`})
  return realFetch(input, init)
}
