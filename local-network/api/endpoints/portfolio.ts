/*
 * Reads what an address holds beyond plain tokens: positions in protocols and apps, and NFTs with
 * their collections. Apart from the apps, each route asks the chains that the request selects at
 * the same time and joins the results into one list, which it then filters or searches.
 */
import type {Address} from 'viem'
import type {LocalChain} from '../../chain/LocalChain'
import {ApiError} from '../ApiError'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {readHeldNfts} from '../portfolio/heldNfts'
import {readApps, readProtocols} from '../portfolio/protocols'
import {findChains, findOwner, type World} from '../World'

/** The DeFi positions and NFTs of an address. */
export function portfolioEndpoints(world: World): Endpoints {
  // The owner is looked up once for all chains. A chain that cannot be read fails the whole
  // request; no partial list is given.
  async function readAll<Item>(
    args: Arguments,
    read: (world: World, chain: LocalChain, owner: Address) => Promise<Item[]>,
  ) {
    const owner = await findOwner(world, args)
    return (await Promise.all(findChains(world, args).map(chain => read(world, chain, owner)))).flat()
  }
  // Shared by the NFT and collection routes, so both leave out the same NFTs unless all are asked
  // for.
  const readNfts = async (args: Arguments) =>
    (await readAll(args, readHeldNfts)).filter(({is_core}) => is_core || args.flag('is_all'))

  return {
    'GET /v1/user/complex_protocol_list': async args =>
      (await readAll(args, readProtocols)).filter(({portfolio_item_list}) => portfolio_item_list.length),
    'GET /v1/user/protocol': async args => {
      const id = args.text('protocol_id')
      // Searches the unfiltered protocols, so one without positions is found here although the
      // list leaves it out.
      const protocol = (await readAll(args, readProtocols)).find(protocol => protocol.id === id)
      if (!protocol) throw new ApiError(`no protocol is called ${id}`, {code: 404})
      return protocol
    },
    'GET /v1/user/complex_app_list': async args => ({apps: await readApps(world, await findOwner(world, args))}),
    // Wallets find the collection of an NFT in the list of collections.
    'GET /v1/user/nft_list': async args => (await readNfts(args)).map(({collection: _, ...nft}) => nft),
    'GET /v1/user/collection_list': async args => {
      // Keyed by id, so three NFTs of one collection give a single entry.
      const collections = new Map((await readNfts(args)).map(nft => [nft.collection_id, nft.collection]))
      return [...collections.values()]
    },
  }
}
