import {encodeFunctionData, erc20Abi, type Hash, zeroAddress} from 'viem'
import type {LocalChain} from '../../chain/LocalChain'
import {addressOf, bridgeAbi, payoutOf} from './bridges'
import {readTransfers, type Transfer} from './readTransfers'

const LOOK_EVERY_MS = 500

export type Settlement = 'deliver' | 'refund'

/** Pays out on one chain what was deposited on the other. Most networks never bridge, so it sleeps until it is woken. */
export class BridgeRelayer {
  readonly #chains: readonly LocalChain[]
  readonly #dueAt = new Map<Hash, number>()
  #state: 'asleep' | 'awake' | 'stopped' = 'asleep'
  #timer: NodeJS.Timeout | undefined
  #work: Promise<unknown> = Promise.resolve()
  /** While set, transfers stay under way until `settleAll`. */
  isHeld = false

  constructor(chains: readonly LocalChain[]) {
    this.#chains = chains
  }

  wake() {
    if (this.#state !== 'asleep') return
    this.#state = 'awake'
    this.#lookLater()
  }

  /** Ends every transfer that is under way, now. */
  settleAll(settlement: Settlement): Promise<void> {
    return this.#settle(settlement, () => true)
  }

  async stop() {
    this.#state = 'stopped'
    clearTimeout(this.#timer)
    await this.#work
  }

  #lookLater() {
    if (this.#state !== 'awake') return
    this.#timer = setTimeout(async () => {
      await this.#settle('deliver', transfer => this.#isDue(transfer)).catch(console.error)
      this.#lookLater()
    }, LOOK_EVERY_MS)
  }

  /** The wait begins when a deposit is first seen: the clock of a chain need not be this machine's. */
  #isDue({hash, bridge}: Transfer): boolean {
    const dueAt = this.#dueAt.get(hash) ?? Date.now() + bridge.seconds * 1000
    this.#dueAt.set(hash, dueAt)
    return dueAt <= Date.now() && !this.isHeld && this.#chains.every(chain => chain.isMining())
  }

  /** One round after the other, or two would pay for the same deposit. */
  #settle(settlement: Settlement, isMeant: (transfer: Transfer) => boolean): Promise<void> {
    const round = this.#work.then(async () => {
      const underWay = (await readTransfers(this.#chains)).filter(({release}) => !release)
      for (const transfer of underWay.filter(isMeant)) await release(transfer, settlement)
    })
    this.#work = round.catch(() => {})
    return round
  }
}

/** A deposit that cannot get its minimum goes back. */
async function release(transfer: Transfer, settlement: Settlement) {
  const {hash, bridge, sender, from, to, minimum} = transfer
  const payout = payoutOf(bridge, from, to, transfer.amount)
  const arrives = settlement === 'deliver' && payout > 0n && payout >= minimum
  const [side, amount] = arrives ? [to, payout] : [from, transfer.amount]
  const token = addressOf(side)
  const call = {
    to: bridge.address,
    data: encodeFunctionData({abi: bridgeAbi, functionName: 'release', args: [hash, token, sender, amount]}),
  }
  if (token === zeroAddress) return side.chain.sendAll([{...call, value: amount}])
  const stock = encodeFunctionData({abi: erc20Abi, functionName: 'transfer', args: [bridge.address, amount]})
  // For a refund the bridge still holds the deposit.
  return side.chain.sendAll(arrives ? [{to: token, data: stock}, call] : [call])
}
