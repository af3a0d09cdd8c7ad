/*
 * Prices a swap with one router and returns the quote along with the address and calldata for
 * carrying it out. The router contract names the output, the request's slippage turns that into a
 * minimum, and the resulting order is encoded. If the world sets a tampering for the router, the
 * offered address and calldata come from the altered order, while the quoted amount and the gas
 * estimate still come from the honest one.
 */
import {type Address, encodeFunctionData, erc20Abi, ethAddress, type Hex} from 'viem'
import type {SwapQuote} from '@/core/foundation/api/records/swap'
import type {LocalChain} from '../../chain/LocalChain'
import {ApiError} from '../ApiError'
import type {Arguments} from '../Arguments'
import {simulate} from '../simulation/simulate'
import {lessSlippage} from '../slippage'
import {findToken, tokenItem} from '../tokens'
import {findChain, findOwner, type World} from '../World'
import {findRoute, type Order, ROUTERS, routerAbi} from './routers'
import {TAMPERINGS} from './tampering'

export async function quoteSwap(world: World, args: Arguments): Promise<SwapQuote> {
  const chain = findChain(world, args)
  const router = findRouter(chain, args.text('dex_id'))
  const [owner, pay, receive] = await Promise.all([
    findOwner(world, args),
    findToken(chain, args.text('pay_token_id')),
    findToken(chain, args.text('receive_token_id')),
  ])
  const route = findRoute(chain, pay.id, receive.id)
  if (!route) throw new ApiError(`there is no route from ${pay.symbol} to ${receive.symbol}`)

  const {srcToken, dstToken} = route
  const amount = args.quantity('pay_token_raw_amount')
  const received = await chain.client.readContract({
    address: router.address,
    abi: routerAbi,
    functionName: 'quote',
    args: [srcToken, dstToken, amount, route.data],
  })
  if (!received) throw new ApiError('the amount is too small')
  // With 1000n received and a slippage of 0.01, the minimum is 990n.
  const order = {srcToken, dstToken, amount, minReturnAmount: lessSlippage(received, args), dstReceiver: owner}
  // The router's address joins the order so that a tampering can replace it too, not just the
  // order's own fields.
  const honest = {...order, router: router.address}
  const tampering = world.tamperings.get(router.dexId)
  const offered = tampering ? TAMPERINGS[tampering](honest) : honest
  return {
    pay_token: tokenItem(world, chain, pay),
    receive_token: tokenItem(world, chain, receive),
    receive_token_raw_amount: received.toString(),
    dex_swap_to: offered.router,
    dex_swap_calldata: router.encode(offered, route.data),
    dex_fee_desc: 'The fee of this router is part of its quote.',
    gas_used: args.flag('no_pre_exec') ? 0 : await tryOut(chain, honest, router.encode(order, route.data)),
  }
}

/** On every chain but Ethereum the id of an aggregator begins with that of the chain. */
function findRouter({id, serverId, name}: LocalChain, askedId: string) {
  // The whole id must match: with serverId "op" and dexId "foo", "op_foo" is found and "foo" alone
  // is refused.
  const router = ROUTERS.find(({dexId}) => askedId === (id === 1 ? dexId : `${serverId}_${dexId}`))
  if (!router) throw new ApiError(`${askedId} does not trade on ${name}`)
  return router
}

/** The gas that the swap uses once it is approved. */
async function tryOut(chain: LocalChain, swap: Order & {router: Address}, data: Hex): Promise<number> {
  // The receiver of the swap is also its sender, so the owner pays and is paid.
  const {router, srcToken, amount, dstReceiver: from} = swap
  const paysCoin = srcToken === ethAddress
  const approve = encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [router, amount]})
  // The approval runs as an earlier call of the same simulation, so the swap finds its allowance
  // although nothing is sent to the chain. A coin needs no approval and travels as the call's
  // value instead.
  const approvals = paysCoin ? [] : [{from, to: srcToken, value: 0n, data: approve}]
  const outcome = await simulate(chain, {from, to: router, value: paysCoin ? amount : 0n, data}, approvals)
  // A swap that fails in the rehearsal fails the whole quote with the same reason. With
  // no_pre_exec the rehearsal is skipped and the gas is given as 0.
  if (!outcome.success) throw new ApiError(outcome.reason)
  return Number(outcome.gasUsed)
}
