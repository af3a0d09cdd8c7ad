/** `npm run mining`: keeps transactions pending on a running local network, so that they can be hurried or cancelled. */
import {CHAINS} from '../local-network/chain/catalog'
import {LocalNetworkControl} from '../local-network/control/LocalNetworkControl'
import {DEFAULT_PORT} from '../local-network/startLocalNetwork'

/**
 * Without a second argument the default port on this machine is used. Without a first, the name is
 * empty and leads to the usage text.
 */
const [name = '', apiUrl = `http://127.0.0.1:${DEFAULT_PORT}`] = process.argv.slice(2)
const control = new LocalNetworkControl(apiUrl)

/**
 * `run` acts on a single chain and is called once for each, while `done` is printed once for all.
 */
const COMMANDS: Record<string, {run(chainId: number): Promise<void>; done: string}> = {
  hold: {
    run: chainId => control.setMining(false, chainId),
    done: 'Transactions now stay pending, and new addresses wait for their play money. End it with: npm run mining -- resume',
  },
  once: {run: chainId => control.mine(1, chainId), done: 'One block was mined on each chain.'},
  resume: {run: chainId => control.setMining(true, chainId), done: 'Transactions are mined at once again.'},
}

const command = COMMANDS[name]
if (!command) {
  console.error(`Usage: npm run mining -- ${Object.keys(COMMANDS).join('|')} [address of the local network]`)
  process.exit(1)
}
// The chains are handled at the same time. If one call fails, the script ends with that error and
// does not report success.
await Promise.all(CHAINS.map(({id}) => command.run(id)))
console.log(command.done)
