import {isNonPublicProductionEnv} from '../config/buildFlags'
import {INITIAL_OPENAPI_URL, INITIAL_TESTNET_OPENAPI_URL} from '../config/constants'
import {appStorage} from '../storage/appStorage'
import {type OpenApiHosts, OpenApiService} from './OpenApiService'
import {OpenApiStore} from './OpenApiStore'
import {SignApiPlugin} from './SignApiPlugin'

export const openApiStore = new OpenApiStore({storageAdapter: appStorage})

/** For the chains of the wallet. Only an internal build remembers another host across restarts. */
export const openapi = startClient(isNonPublicProductionEnv ? openApiStore : {host: INITIAL_OPENAPI_URL})

/** For the testnets that the remote API serves itself. Networks that a person added never come here. */
export const testOpenapi = startClient({host: INITIAL_TESTNET_OPENAPI_URL})

function startClient(store: OpenApiHosts) {
  const client = new OpenApiService({store, plugin: SignApiPlugin, clientName: 'ravovozevov'})
  client.initSync()
  return client
}
