/*
 * Lists the approvals an address has given and counts them, either the dangerous ones by chain or
 * the approved assets over all chains. The counts come from the same reading of approvals on each
 * chain.
 */
import type {ApprovalStatus} from '@/core/foundation/api/records/approvals'
import type {Endpoints} from '../Endpoint'
import {listNftApprovals, listTokenApprovals} from '../portfolio/approvalRecords'
import {readApprovals} from '../portfolio/readApprovals'
import {findChain, type World} from '../World'

export function approvalEndpoints(world: World): Endpoints {
  const {chains} = world
  return {
    'GET /v2/user/token_authorized_list': args => listTokenApprovals(world, findChain(world, args), args.address('id')),
    'GET /v1/user/nft_authorized_list': args => listNftApprovals(world, findChain(world, args), args.address('id')),
    'GET /v1/user/approval_status': (args): Promise<ApprovalStatus[]> =>
      Promise.all(
        chains.map(async chain => {
          // Filtered once by danger, then split by kind below. A chain without risky approvals
          // still gets its entry, with two zeros.
          const risky = (await readApprovals(chain, args.address('id'))).filter(({danger}) => danger)
          return {
            id: chain.serverId,
            token_approval_danger_cnt: risky.filter(({kind}) => kind === 'token').length,
            nft_approval_danger_cnt: risky.filter(({kind}) => kind === 'nft').length,
          }
        }),
      ),
    'GET /v1/user/total_approval_asset_cnt': async args => {
      const assets = await Promise.all(
        chains.map(async chain => {
          const approvals = await readApprovals(chain, args.address('id'))
          // Two spenders approved for one asset give the same text, so the set counts it once. The
          // chain's id keeps equal contract addresses on two chains apart.
          return approvals.map(({contract, piece}) => `${chain.serverId}/${contract}/${piece}`)
        }),
      )
      return {total_asset_cnt: new Set(assets.flat()).size}
    },
  }
}
