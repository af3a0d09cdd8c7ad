/** `npm start`: a local network and the app, connected, until Ctrl-C. */
import {startLocalNetwork} from '../local-network/startLocalNetwork'
import {localSettings} from './localSettings'
import {writeSettings} from './settings'
import {startMetro} from './startMetro'

writeSettings()
// With an API of its own the app needs no local network.
const network = process.env.FERNO_API_URL ? undefined : await startLocalNetwork({keepChains: true})
const metro = await startMetro(8081, network ? localSettings(network) : {})

console.log(`\nFerno runs at ${metro.url}`)
if (network) {
  console.log(`Local network at ${network.apiUrl}, sample dapps at ${network.dappUrls.join(' and ')}.`)
  console.log('It plays real chains: never bring real keys or seed phrases here.')
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, metro.stop)
await metro.ended
await network?.stop()
process.exit()
