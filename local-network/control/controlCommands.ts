import type {Arguments} from '../api/Arguments'
import {findChainById, type World} from '../api/World'
import type {AnswerRules} from './AnswerRules'

type Command = (args: Arguments) => unknown

/** Commands by which a test steers the network. */
export function controlCommands(world: World, rules: AnswerRules): Record<string, Command> {
  const findChain = (args: Arguments) => findChainById(world, args.number('chainId', 1))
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
      const token = args.has('token') ? args.address('token') : undefined
      return findChain(args).fund(args.address('address'), args.quantity('amount'), token)
    },
  }
}
