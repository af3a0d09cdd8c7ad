import {readFileSync} from 'node:fs'
import type {World} from './World'

/** The stores list the version of this checkout. To offer a newer one, a test replaces their answer. */
const {version} = JSON.parse(readFileSync(new URL('../../package.json', import.meta.url), 'utf8'))

const DOWNLOAD = /^downloads\/wallet-mobile(?:-reg)?\/(?:android|ios)\/(?:version\.json|(.+)\.md)$/

/** What the two stores and the download host tell of the wallet's releases. */
export function readReleaseFile(world: World, name: string): {type: string; body: string} | undefined {
  if (name === 'stores/details') return {type: 'text/html', body: storePage()}
  if (name === 'stores/lookup') {
    const results = [{version, trackViewUrl: `${world.url}/static/stores/details`}]
    return {type: 'application/json', body: JSON.stringify({resultCount: 1, results})}
  }
  const [download, notesOf] = DOWNLOAD.exec(name) ?? []
  if (notesOf) return {type: 'text/markdown', body: releaseNotes(notesOf)}
  return download ? {type: 'application/json', body: JSON.stringify({version})} : undefined
}

/** Like Google Play's, it has the version deep in the data of a script. */
function storePage() {
  return `<title>Store</title><h1>Ferno</h1><p>The local network has nothing to install.</p>
<script type="application/json">[null,[[["${version}"]],[[[35]]]]]</script>`
}

function releaseNotes(of: string) {
  return `### What's new in ${of}

- Balances load faster
- Clearer warnings before you sign
- Small fixes
`
}
