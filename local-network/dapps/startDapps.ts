import type {IncomingMessage, ServerResponse} from 'node:http'
import {fileURLToPath} from 'node:url'
import {build} from 'esbuild'
import {type LocalServer, listen} from '../http/listen'
import {readBody} from '../http/readBody'
import {SAMPLE_DAPPS, type SampleDapp} from './sampleDapps'
import {writeSearchResults} from './searchPage'

interface Site {
  name: string
  /** Its script, in the folder of pages. */
  page?: string
  writeBody(address: URL): string
}

/** Starts the sample dapps and a search engine that finds them, each on a port and thereby an origin of its own. */
export async function startDapps(port: number, apiUrl: string) {
  const servers: LocalServer[] = []
  const start = async (site: Site) => {
    const server = await listen(port && port + servers.length)
    server.answerWith(serveSite(site, apiUrl))
    servers.push(server)
    return server.url
  }
  const dapps: (SampleDapp & {url: string})[] = []
  for (const dapp of SAMPLE_DAPPS) {
    const url = await start({...dapp, writeBody: () => '<script type="module" src="/dapp.js"></script>'})
    dapps.push({...dapp, url})
  }
  const searchUrl = await start({
    name: 'Sample Search',
    writeBody: ({searchParams}) => writeSearchResults(dapps, searchParams.get('q') ?? ''),
  })
  return {dapps, searchUrl, stop: () => Promise.all(servers.map(server => server.close()))}
}

/**
 * Every path is a page. A wallet that runs in a browser shows dapps in a frame and cannot put its provider there by
 * itself: it posts the script to /page-script, and every page that is then loaded into a frame begins with it.
 */
function serveSite({name, page, writeBody}: Site, apiUrl: string) {
  let bundle: Promise<string> | undefined
  let pageScript = ''

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const address = new URL(`http://site${request.url}`)
    const path = address.pathname
    if (path === '/page-script' && request.method !== 'GET') {
      if (!allowLocalPages(request, response)) return
      pageScript = await readBody(request)
      return response.end()
    }
    const isScript = path === '/page-script' || path === '/dapp.js'
    response.setHeader('content-type', `${isScript ? 'text/javascript' : 'text/html'}; charset=utf-8`)
    response.setHeader('cache-control', 'no-store')
    if (path === '/page-script') return response.end(pageScript)
    if (path === '/dapp.js' && page) {
      bundle ??= bundlePage(page)
      return response.end(await bundle)
    }
    const inFrame = request.headers['sec-fetch-dest'] === 'iframe'
    return response.end(writePage(name, writeBody(address), apiUrl, inFrame && pageScript !== ''))
  }

  return (request: IncomingMessage, response: ServerResponse) =>
    void answer(request, response).catch(error => {
      console.error(error)
      response.writeHead(500).end()
    })
}

/** Pages from elsewhere must not put scripts here. False if the request is answered already. */
function allowLocalPages(request: IncomingMessage, response: ServerResponse): boolean {
  const {origin} = request.headers
  if (origin && !['127.0.0.1', 'localhost'].includes(URL.canParse(origin) ? new URL(origin).hostname : '')) {
    response.writeHead(403).end()
    return false
  }
  response.setHeader('access-control-allow-origin', origin ?? '*')
  response.setHeader('access-control-allow-headers', 'content-type')
  if (request.method !== 'OPTIONS') return true
  response.writeHead(204).end()
  return false
}

async function bundlePage(page: string): Promise<string> {
  const entry = fileURLToPath(new URL(`pages/${page}`, import.meta.url))
  const {outputFiles} = await build({entryPoints: [entry], bundle: true, format: 'esm', write: false})
  return outputFiles.map(({text}) => text).join('')
}

function writePage(name: string, body: string, apiUrl: string, withScript: boolean) {
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
${withScript ? '<script src="/page-script"></script>' : ''}
<title>${name}</title>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
body { font: 16px/1.4 sans-serif; margin: 16px; }
button { display: block; width: 100%; margin: 8px 0; padding: 12px; font: inherit; }
output, li { font-family: monospace; overflow-wrap: anywhere; }
output { position: sticky; top: 0; display: block; height: 4.2em; overflow: auto; background: #eef; }
</style>
</head>
<body data-api-url="${apiUrl}">
<h1>${name}</h1>
${body}
</body>
</html>
`
}
