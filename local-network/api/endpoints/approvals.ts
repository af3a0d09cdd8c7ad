import type {ApprovalStatus} from '@/core/foundation/api/records/approvals'
import type {Endpoints} from '../Endpoint'
import {readApprovals} from '../portfolio/readApprovals'
import type {World} from '../World'

export function approvalEndpoints({chains}: World): Endpoints {
  return {
    'GET /v1/user/approval_status': (args): Promise<ApprovalStatus[]> =>
      Promise.all(
        chains.map(async chain => {
          const risky = (await readApprovals(chain, args.address('id'))).filter(({isDanger}) => isDanger)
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
          return approvals.map(({contract, piece}) => `${chain.serverId}/${contract}/${piece}`)
        }),
      )
      return {total_asset_cnt: new Set(assets.flat()).size}
    },
  }
}
