import {LocalNetworkControl} from '../../local-network/control/LocalNetworkControl'
import {startLocalNetwork} from '../../local-network/startLocalNetwork'
import {makeHistory} from './makeHistory'

/** A local network of its own, on which the lived-in wallet has its tokens and its past. */
export async function startWorld() {
  const network = await startLocalNetwork({port: 0})
  try {
    await makeHistory(network)
  } catch (error) {
    await network.stop()
    throw error
  }
  return {...network, control: new LocalNetworkControl(network.apiUrl)}
}

export type World = Awaited<ReturnType<typeof startWorld>>
