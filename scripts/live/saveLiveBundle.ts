import {mkdirSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'

const ENTRY = /<script src="([^"]+\.bundle[^"]*)"/

/** Saves a page with the test roots as the source is now. Pictures, fonts and workers stay with the bundler. */
export async function saveLiveBundle(bundler: string, folder: string) {
  const page = await read(bundler)
  const entry = ENTRY.exec(page)?.[1]
  if (!entry) throw new Error(`the page at ${bundler} loads no bundle`)
  const bundleUrl = `${bundler}${entry.replaceAll('&amp;', '&')}&resolver.live=true&transform.live=true`

  if ((await reviewUnresolved(bundler)).isOutdated) await forget(bundleUrl)
  let bundle = await read(bundleUrl)
  const {imports, isOutdated} = await reviewUnresolved(bundler)
  if (isOutdated) bundle = await forget(bundleUrl).then(() => read(bundleUrl))
  for (const description of imports) console.warn(`Not found: ${description}`)

  mkdirSync(folder, {recursive: true})
  writeFileSync(join(folder, 'app.js'), bundle)
  writeFileSync(join(folder, 'index.html'), page.replace(entry, '/app.js'))
}

async function reviewUnresolved(bundler: string): Promise<{imports: string[]; isOutdated: boolean}> {
  return JSON.parse(await read(`${bundler}/unresolved-imports`))
}

/** The bundler then follows every import anew. What it has compiled it keeps. */
const forget = (bundleUrl: string) => persist(() => fetch(bundleUrl, {method: 'DELETE'}))

function read(url: string) {
  return persist(async () => {
    const response = await fetch(url)
    const text = await response.text()
    if (!response.ok) throw new Error(`the bundler answered ${response.status}: ${text.slice(0, 2000)}`)
    return text
  })
}

/** A request fails when a file is moved while it is read, or when a busy bundler closes an idle connection. */
function persist<Result>(attempt: () => Promise<Result>): Promise<Result> {
  return attempt().catch(attempt).catch(attempt)
}
