import type {DappInfo} from '@/core/foundation/api/records/dapps'
import {logoUrl} from '../drawLogo'
import type {Endpoints} from '../Endpoint'
import type {World} from '../World'

export function dappEndpoints(world: World): Endpoints {
  return {
    'GET /v1/dapp/list': (args): DappInfo[] => {
      const ids = args.texts('ids')
      return world.dapps
        .map(({url, name}) => ({
          id: new URL(url).host,
          name,
          logo_url: logoUrl(world, name),
          description: `${name} of the local network`,
          user_range: '',
          tags: [],
          chain_ids: world.chains.map(({serverId}) => serverId),
        }))
        .filter(({id}) => ids.includes(id))
    },
    'GET /v1/engine/origin/is_scam': () => ({is_scam: false}),
    'GET /v1/engine/origin/is_verified': args => ({
      is_verified: world.dapps.some(({url}) => new URL(url).origin === args.text('origin')),
    }),
  }
}
