/*
 * Answers what a wallet asks about an address before dealing with it: who it is, whether the user
 * has paid or called it, and whether it is a token, a contract of some rank or a way into an
 * exchange. The handlers read the arguments and shape the reply, while the modules under parties
 * and the token reader do the looking up. No state is kept here.
 */
import type {AddrDescription, Cex} from '@/core/foundation/api/records/addresses'
import {NAMES, PARTIES} from '../../chain/parties'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {hasCalled, imitatesPayee, listPayees, readTrustValue} from '../parties/dealings'
import {describeAddress} from '../parties/describeAddress'
import {listExchanges, listExchangesTaking} from '../parties/exchanges'
import {findReputation} from '../parties/knownContracts'
import {readToken} from '../tokens'
import {findChain, findChains, type World} from '../World'

/** What is known about the other side of a transaction: addresses, contracts and exchanges. */
export function addressEndpoints(world: World): Endpoints {
  // Here payer is the name of the argument that holds the address, not the address itself:
  // "from_addr" for transfers and "user_addr" for spoofing. The payees of the chains found are put
  // into one list, so a payment on one of them counts for the whole question.
  const payeesOf = async (args: Arguments, payer: string) =>
    (await Promise.all(findChains(world, args).map(chain => listPayees(chain, args.address(payer))))).flat()
  const hasTransfer = async (args: Arguments) => ({
    has_transfer: (await payeesOf(args, 'from_addr')).includes(args.address('to_addr')),
  })
  const trustValue = async (args: Arguments) => ({
    usd_value: await readTrustValue(findChain(world, args), args.address('id')),
  })
  return {
    'GET /v1/wallet/ens': args => {
      // Names are looked up in lower case. The own-property check keeps a word such as
      // "constructor" from finding something inherited, and an unknown name gets an empty record.
      const name = args.text('text').toLowerCase()
      return Object.hasOwn(NAMES, name) ? {addr: NAMES[name], name} : {}
    },

    'GET /v1/engine/addr/desc': async (args): Promise<{desc: AddrDescription}> => ({
      desc: await describeAddress(world, args.address('id')),
    }),
    'GET /v1/engine/addr/is_blocked': args => ({is_blocked: args.address('id') === PARTIES.blocked}),
    'GET /v1/engine/addr/has_transfer': hasTransfer,
    'GET /v2/engine/addr/has_transfer': hasTransfer,
    'GET /v1/engine/addr/is_spoofing': async args => ({
      is_spoofing: imitatesPayee(await payeesOf(args, 'user_addr'), args.address('dest_addr')),
    }),

    'GET /v1/engine/contract/is_token': async args => ({
      is_token: (await readToken(findChain(world, args), args.address('id'))) !== undefined,
    }),
    'GET /v1/engine/contract/credit': args => ({
      rank_at: findReputation(findChain(world, args), args.address('id'))?.rank ?? null,
    }),
    'GET /v1/engine/contract/has_interaction': async args => ({
      has_interaction: await hasCalled(findChain(world, args), args.address('user_addr'), args.address('contract_id')),
    }),
    'GET /v1/engine/contract/spend_usd_value': trustValue,
    'GET /v1/engine/contract/top_nft_spend_usd_value': trustValue,

    'GET /v1/cex/supported_list': (): Cex[] => listExchanges(world),
    'GET /v1/engine/token/deposit_cex_support': args => {
      const takers = listExchangesTaking(world, findChain(world, args), args.text('id'))
      return {support: takers.some(({id}) => id === args.text('cex_id'))}
    },
  }
}
