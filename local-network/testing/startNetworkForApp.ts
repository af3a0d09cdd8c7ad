import {customRPCService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {type LocalNetwork, startLocalNetwork} from '../startLocalNetwork'

/** A network on free ports, whose API and nodes the app's own services then talk to. */
export async function startNetworkForApp(): Promise<LocalNetwork> {
  const network = await startLocalNetwork({port: 0})
  openapi.setHostSync(network.apiUrl)
  await customRPCService.syncDefaultRPC()
  return network
}
