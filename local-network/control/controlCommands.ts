/*
 * Builds the table of commands, by name, through which a test changes a running network. Handlers
 * read their input from `args` and act on shared state: the answer rules, or the world's chains,
 * relayer, orders, gas accounts and tamperings. Commands that concern one chain find it through
 * `findChain`, which takes chain 1 if none is given.
 */
import {ApiError} from '../api/ApiError'
import type {Arguments} from '../api/Arguments'
import {findPool} from '../api/swaps/routers'
import {isTampering} from '../api/swaps/tampering'
import {findChainById, type World} from '../api/World'
import {CUSTOM_CHAIN} from '../chain/catalog'
import type {AnswerRules} from './AnswerRules'

type Command = (args: Arguments) => unknown

/** Commands by which a test steers the network. */
export function controlCommands(world: World, rules: AnswerRules): Record<string, Command> {
  const findChain = async (args: Arguments) => {
    const id = args.number('chainId', 1)
    return id === CUSTOM_CHAIN.id ? world.customChain() : findChainById(world, id)
  }
  return {
    answer: args => {
      const rpcMethod = args.optionalText('rpcMethod')
      // Optional fields are added only if they were sent, because their absence has a meaning.
      // `AnswerRules.apply` counts down any `times` it finds, so a default of 1 would end every
      // rule after one request.
      rules.add({
        path: args.text('path'),
        chain: args.optionalText('chain'),
        delay: args.number('delay', 0),
        drop: args.flag('drop'),
        losesAnswer: args.flag('losesAnswer'),
        ...(rpcMethod && {rpcMethod}),
        ...(args.has('status') && {status: args.number('status', 200)}),
        ...(args.has('times') && {times: args.number('times', 1)}),
        ...(args.has('body') && {body: args.value('body')}),
        ...(args.has('change') && {change: args.value('change')}),
      })
    },
    'answer-as-usual': () => {
      // Rules and changed quotes are kept apart, so both have to be emptied.
      rules.clear()
      world.tamperings.clear()
    },
    tamper: args => {
      const tampering = args.text('tampering')
      if (!isTampering(tampering)) throw new ApiError(`a quote has no ${tampering}`)
      world.tamperings.set(args.text('dexId'), tampering)
    },
    // A pool's coins are its reserve, so no transaction is needed, and none has to be mined.
    'move-price': async args => {
      const chain = await findChain(args)
      const token = args.address('token')
      const address = findPool(chain, token)
      if (!address) throw new ApiError('the token has no pool')
      // The price follows the coin reserve while the token reserve stays: with factor 2, a pool of
      // 100 coins then holds 200, and the token costs twice as much. Going through `Number` rounds
      // the last digits of a large reserve.
      const reserve = Number(await chain.client.getBalance({address}))
      const factor = args.number('factor', 1)
      await chain.client.setBalance({address, value: BigInt(Math.round(reserve * factor))})
      // Factors add up by multiplication, as the reserve's do: 2 and then 1.5 leave 3. A token
      // that was not moved before starts from 1.
      if (args.flag('inRecord')) chain.priceFactors.set(token, (chain.priceFactors.get(token) ?? 1) * factor)
    },
    'hold-bridges': args => {
      world.relayer.isHeld = args.flag('on')
    },
    'settle-bridges': args => world.relayer.settleAll(args.text('settlement') === 'refund' ? 'refund' : 'deliver'),
    'hold-orders': args => {
      world.orders.isHeld = args.flag('on')
    },
    'settle-orders': args => world.orders.settleAll(args.text('outcome') === 'failed' ? 'failed' : 'success'),
    mining: async args => (await findChain(args)).setMining(args.flag('on')),
    mine: async args => (await findChain(args)).client.mine({blocks: args.number('blocks', 1)}),
    // Takes no chain: the address is welcomed on all of `world.chains` at once, and the command
    // ends when the last one is done.
    welcome: args => Promise.all(world.chains.map(chain => chain.welcome(args.address('address')))),
    'gas-account': args => world.gasAccounts.setBalance(args.address('address'), args.number('dollars', 0)),
    fund: async args => {
      // Without a token, `undefined` is passed on and the chain's coin is meant. The amount comes
      // as text, since JSON cannot carry a bigint.
      const token = args.has('token') ? args.address('token') : undefined
      return (await findChain(args)).fund(args.address('address'), args.quantity('amount'), token)
    },
  }
}
