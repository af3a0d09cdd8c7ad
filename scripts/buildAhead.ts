/** What every start loads: the app's own parts, and its database. */
const PART = /"(\/(?:src\/app|node_modules\/(?:typeorm|expo-sqlite))\/[^"]+\.bundle[^"]*)"/g

/** Asks the bundler at this address once for what every start loads, which builds it: so nobody has to wait for that. */
export async function buildAhead(url: string) {
  const page = await read(url)
  const entry = /<script src="([^"]+\.bundle[^"]*)"/.exec(page)?.[1]?.replaceAll('&amp;', '&')
  const parts = new Set(entry ? [entry] : [])
  // What a part names joins the set, and has its turn too.
  for (const part of parts) {
    for (const [, named = ''] of (await read(url + part)).matchAll(PART)) parts.add(named)
  }
}

/** Empty when there is no answer: why, the bundler says itself. */
export async function read(url: string): Promise<string> {
  try {
    return await (await fetch(url)).text()
  } catch {
    return ''
  }
}
