import type {BigNumber} from 'bignumber.js'
import {atom, getDefaultStore} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import {PRESS_BACKDROP} from '@/core/signing/mini/miniErrors'
import type {AssetApprovalSpender} from '../approvals/ApprovalItem'
import {encodeApprovalSpenderKey} from '../selection/RevokeItem'
import {untickRevoked} from '../selection/revokeSelection'
import {followRow, type RowOutcome, revokeRow} from './revokeRow'

export interface RevokeRow {
  /** The spender key: an address and a contract alone do not tell two NFTs or two chains apart. */
  key: string
  spender: AssetApprovalSpender
  /** Absent until its turn has come. */
  $status?: {status: 'pending'} | RowOutcome | undefined
  /** The gas account pays. */
  isGasAccount?: boolean
}

interface BatchProgress {
  status: 'idle' | 'active' | 'paused' | 'completed'
  list: readonly RevokeRow[]
  /** The gas account was chosen to pay, and cannot. */
  gasAccountCannotPay: boolean
}

interface Turn {
  row: RevokeRow
  /** Whole native tokens. The person has agreed to pay so much for gas. */
  agreedGas?: BigNumber | undefined
  /** It goes before the rows that have not been tried. */
  isRetry: boolean
  /** The screen lost the focus meanwhile. */
  isInterrupted?: boolean
}

const store = getDefaultStore()

/** Revokes approvals one after the other. A pause takes effect between two of them. */
export class BatchRevokeTask {
  readonly progressAtom = atom<BatchProgress>({status: 'idle', list: [], gasAccountCannotPay: false})

  readonly #account: KeyringAccount
  #waiting: Turn[] = []
  #current: Turn | undefined
  #isPausedByGasAccount = false

  constructor(account: KeyringAccount, spenders: readonly AssetApprovalSpender[]) {
    this.#account = account
    this.#update({list: spenders.map(spender => ({key: encodeApprovalSpenderKey(spender.$assetToken), spender}))})
  }

  start() {
    if (this.#progress.status !== 'idle') return
    this.#waiting = this.#progress.list.map(row => ({row, isRetry: false}))
    this.#activate()
  }

  pause() {
    this.#isPausedByGasAccount = false
    if (this.#progress.status === 'active') this.#update({status: 'paused'})
  }

  continue() {
    if (this.#progress.status === 'paused') this.#activate()
  }

  /** Sends a failed row again, for the gas that it was refused for, and goes on with the rest. */
  stillRevoke(key: string) {
    const row = this.#progress.list.find(row => row.key === key)
    if (row?.$status?.status !== 'fail') return
    this.#queueAgain(row, row.$status.gasCost?.gasCostAmount)
    this.#activate()
  }

  /** Another screen has come to the front, which ends a request for a signature. That row gets its turn again. */
  interrupt() {
    this.pause()
    if (this.#current) this.#current.isInterrupted = true
  }

  /** Ends no pause but the one that the gas account has caused. */
  setGasAccountCannotPay(cannotPay: boolean) {
    this.#update({gasAccountCannotPay: cannotPay})
    if (cannotPay && this.#progress.status === 'active') {
      this.pause()
      this.#isPausedByGasAccount = true
    }
    if (!cannotPay && this.#isPausedByGasAccount) this.continue()
  }

  #activate() {
    this.#isPausedByGasAccount = false
    this.#update({status: 'active', gasAccountCannotPay: false})
    if (!this.#current) void this.#run()
  }

  async #run() {
    while (this.#progress.status === 'active') {
      const turn = this.#waiting.shift()
      if (!turn) break
      this.#current = turn
      await this.#take(turn)
      this.#current = undefined
    }
    if (!this.#waiting.length) this.#update({status: 'completed'})
  }

  async #take(turn: Turn) {
    const {row, agreedGas} = turn
    this.#change(row, {$status: {status: 'pending'}, isGasAccount: false})
    const outcome = await revokeRow({
      entry: row.spender.$assetToken,
      account: this.#account,
      agreedGas,
      onUseGasAccount: () => this.#change(row, {isGasAccount: true}),
    })
    if (outcome.status === 'fail' && turn.isInterrupted) return this.#queueAgain(row, agreedGas)
    this.#change(row, {$status: outcome})
    // Without a network all others would fail at once. This one comes last, in case that the fault is its own.
    if (outcome.status === 'postponed') {
      this.#waiting.push({row, agreedGas, isRetry: false})
      return this.pause()
    }
    if (outcome.status !== 'fail') untickRevoked(this.#account.address, [row.spender.$assetToken])
    // The rows behind a transaction that is not mined would wait for it, each in its turn.
    if (outcome.status === 'unconfirmed') {
      this.pause()
      void this.#follow(row, outcome.txHash)
    }
    if (outcome.status === 'fail' && outcome.failedReason === PRESS_BACKDROP) this.pause()
  }

  async #follow(row: RevokeRow, txHash: string) {
    this.#change(row, {$status: await followRow(txHash)})
  }

  #queueAgain(row: RevokeRow, agreedGas?: BigNumber) {
    this.#change(row, {$status: undefined})
    const retries = this.#waiting.filter(({isRetry}) => isRetry).length
    this.#waiting.splice(retries, 0, {row, agreedGas, isRetry: true})
  }

  #change({key}: RevokeRow, change: Partial<RevokeRow>) {
    this.#update({list: this.#progress.list.map(row => (row.key === key ? {...row, ...change} : row))})
  }

  get #progress() {
    return store.get(this.progressAtom)
  }

  #update(change: Partial<BatchProgress>) {
    store.set(this.progressAtom, {...this.#progress, ...change})
  }
}
