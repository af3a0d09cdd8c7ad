import {type Address, isAddress} from 'viem'
import {ApiError} from '../api/ApiError'
import type {Arguments} from '../api/Arguments'
import type {World} from '../api/World'
import type {AnswerRules} from './AnswerRules'

type Command = (args: Arguments) => unknown

/** Commands by which a test steers the network. */
export function controlCommands(world: World, rules: AnswerRules): Record<string, Command> {
  const findChain = (args: Arguments) => {
    const id = args.number('chainId', 1)
    const chain = world.chains.find(chain => chain.id === id)
    if (!chain) throw new ApiError(`no chain has the id ${id}`)
    return chain
  }
  return {
    answer: args => {
      const rpcMethod = args.optionalText('rpcMethod')
      rules.add({
        path: args.text('path'),
        delay: args.number('delay', 0),
        drop: args.flag('drop'),
        ...(rpcMethod && {rpcMethod}),
        ...(args.has('status') && {status: args.number('status', 200)}),
        ...(args.has('times') && {times: args.number('times', 1)}),
        ...(args.has('body') && {body: args.value('body')}),
      })
    },
    'answer-as-usual': () => rules.clear(),
    mining: args => findChain(args).setMining(args.flag('on')),
    mine: args => findChain(args).client.mine({blocks: args.number('blocks', 1)}),
    fund: args => {
      const token = args.optionalText('token')
      return findChain(args).fund(
        args.address('address'),
        args.quantity('amount'),
        token ? asAddress(token) : undefined,
      )
    },
  }
}

function asAddress(text: string): Address {
  if (!isAddress(text, {strict: false})) throw new ApiError(`${text} is no address`)
  return text
}
