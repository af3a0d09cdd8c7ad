/*
 * Tells whether a transaction, or a batch of them, gets its gas paid, and with which promotion to
 * show. Both routes end in the same check, but the single one first refuses a transaction whose
 * pre-execution did not succeed.
 */
import type {GaslessCheck} from '@/core/foundation/api/records/transactions'
import type {Arguments} from '../Arguments'
import {logoUrl} from '../drawLogo'
import type {Endpoints} from '../Endpoint'
import {hasFreeGas, NO_FREE_GAS} from '../sponsors/gasCosts'
import type {World} from '../World'

export function freeGasEndpoints(world: World): Endpoints {
  const config = {
    theme_color: '#0b7a4b',
    dark_color: '#3ecf8e',
    logo: logoUrl(world, 'Play Guestbook'),
    before_click_text: 'Play Guestbook pays your gas',
    button_text: 'Claim',
    after_click_text: 'Gas paid by Play Guestbook',
  }
  // One transaction without free gas refuses the whole batch. The length is tested first because
  // every() also holds for an empty list, which would otherwise count as gasless.
  const check = (txs: Arguments[]): GaslessCheck =>
    txs.length && txs.every(hasFreeGas)
      ? {is_gasless: true, promotion: {id: 'play_guestbook', config}}
      : {is_gasless: false, desc: NO_FREE_GAS}
  return {
    'POST /v1/wallet/tx_is_gasless': (args): GaslessCheck =>
      args.flag('pre_exec_success')
        ? check([args.record('tx')])
        : {is_gasless: false, desc: 'A transaction that would fail gets no free gas'},
    'POST /v1/wallet/txs_is_gasless': args => check(args.records('tx_list')),
  }
}
