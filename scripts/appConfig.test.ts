import {execFileSync} from 'node:child_process'
import {expect, it} from 'vitest'
import {trustedProtocolToDeeplink} from '../src/core/browser/links/dappLinks'

it('lets both native projects ask for the apps that links of a page lead to', {timeout: 60_000}, () => {
  const config = execFileSync('npx', ['expo', 'config', '--type', 'introspect', '--json'], {encoding: 'utf8'})
  const {android, ios} = JSON.parse(config)._internal.modResults
  const queries = JSON.stringify(android.manifest.manifest.queries)
  for (const scheme of trustedProtocolToDeeplink.map(protocol => protocol.replace(':', ''))) {
    expect(ios.infoPlist.LSApplicationQueriesSchemes ?? []).toContain(scheme)
    expect(queries).toContain(`"android:scheme":"${scheme}"`)
  }
})
