/** `npm start`: a local network and the app, connected, until Ctrl-C. */
import {type LocalNetwork, startLocalNetwork} from '../local-network/startLocalNetwork'
import {announceBundler} from './live/runningBundler'
import {localSettings} from './localSettings'
import {writeSettings} from './settings'
import {startMetro} from './startMetro'

let network: LocalNetwork | undefined
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, end)

writeSettings()
// With an API of its own the app needs no local network.
if (!process.env.FERNO_API_URL) network = await startLocalNetwork({keepChains: true})
const metro = await startMetro(8081, network ? localSettings(network) : {})
announceBundler(metro.url)

console.log(`\nFerno runs at ${metro.url}`)
if (network) {
  console.log(`Local network at ${network.apiUrl}, sample dapps at ${network.dappUrls.join(', ')}.`)
  console.log(`A browser extension to sync from at ${network.apiUrl}/extension.`)
  console.log(`Make a Safe for your addresses at ${network.apiUrl}/safe.`)
  console.log('To keep transactions pending: npm run mining -- hold')
  console.log('It plays real chains: never bring real keys or seed phrases here.')
}
await metro.ended
await end()

/** The bundler ends with this process. */
async function end() {
  await network?.stop()
  process.exit()
}
