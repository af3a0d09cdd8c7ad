/*
 * Explains what a request to sign would do: transactions, typed data and plain text go to their
 * parsers, and the replies for the first two add the contract that is called, if one is named. It
 * also counts wishes for support of a site or function in a map that one call of the factory
 * creates and its endpoints share.
 */
import {randomUUID} from 'node:crypto'
import type {ParsedTx, ParsedTypedData} from '@/core/foundation/api/records/transactions'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {parseText, parseTypedData} from '../parsing/parseMessages'
import {parseTransaction} from '../parsing/parseTransaction'
import {readTxCall} from '../simulation/simulate'
import {findChain, type World} from '../World'

/** What a request to sign means. */
export function actionEndpoints(world: World): Endpoints {
  const wishes = new Map<string, number>()
  /** People ask that a site or a function be explained one day, and hear how many did. */
  const countWish = (...subject: string[]) => {
    // The parts are joined with commas, and an absent one keeps its place as an empty text: chain
    // 1 with selector 0x12 and no contract is kept under "1,,0x12". The first wish returns 1.
    const count = (wishes.get(subject.join()) ?? 0) + 1
    wishes.set(subject.join(), count)
    return {count}
  }

  const explainTypedData = async (args: Arguments): Promise<ParsedTypedData> => {
    const typedData = args.record('typed_data')
    const id = typedData.record('domain').optionalText('verifyingContract')?.toLowerCase()
    return {action: await parseTypedData(world, typedData), contract_call_data: id ? {contract: {id}} : null}
  }

  return {
    'POST /v1/engine/action/parse_tx': async (args): Promise<ParsedTx> => {
      const call = readTxCall(args.record('tx'))
      // Ten characters are "0x" and the four bytes of the selector. An unknown selector gives an
      // empty name, not a failure.
      const func = world.functionNames.get(call.data.slice(0, 10).toLowerCase()) ?? ''
      return {
        action: await parseTransaction(world, findChain(world, args), call),
        contract_call: call.to ? {contract: {id: call.to}, func} : null,
        log_id: randomUUID(),
      }
    },
    'POST /v1/engine/action/parse_common': explainTypedData,
    'POST /v1/engine/action/parse_typed_data': explainTypedData,
    'POST /v1/engine/action/parse_text': args => ({
      action: parseText(world, args.optionalText('text') ?? '', args.optionalText('origin') ?? ''),
    }),
    'POST /v1/wallet/support_origin': args => countWish(args.text('origin')),
    'POST /v1/wallet/support_selector': args =>
      countWish(args.text('chain_id'), args.optionalText('contract_id') ?? '', args.optionalText('selector') ?? ''),
  }
}
