import {notificationService} from '@/core/container'
import {SignEvent, signEvent} from '@/core/keyring/apis/signEvent'
import {randomUUID} from '@/platform/crypto'
import type {ProviderRequest} from '../ProviderRequest'
import {MaybeSentError} from '../push/MaybeSentError'
import type {PaymentKind} from '../push/paymentKinds'
import {tellUnsent} from '../push/tellUnsent'

/** The screen on which a person waits for one signature. What is signed without it would be signed unseen. */
export class WaitingScreen {
  /** Once set, it is the outcome of every retry, and of the request however the person leaves the screen. */
  maybeSent?: MaybeSentError
  /** Through these the controller and the screen learn of each other. */
  readonly requestHooks: Pick<ProviderRequest, 'isRefused' | 'onSending'> = {
    isRefused: () => this.#isRefused,
    onSending: hash => {
      this.#sending = hash
      hash.catch(error => this.isClosed && tellUnsent({category: this.#category, error}))
    },
  }
  /** The last try that has left the phone, under way or ended. */
  #sending?: Promise<string>
  #approvalId = ''
  readonly #closing = new AbortController()
  #isRefused = false
  readonly #category: PaymentKind | undefined
  readonly #refuse = (id: string) => {
    if (id !== this.#approvalId) return
    this.#isRefused = true
    this.close()
  }

  /** `category` is that of the form that pays. */
  constructor(category?: PaymentKind) {
    this.#category = category
    notificationService.on('cancel', this.#refuse)
  }

  /** The id that the next approval has to carry. */
  expectApproval(): string {
    this.#approvalId = randomUUID()
    return this.#approvalId
  }

  /** Of the approval that shows the screen. One screen may hand over to another. */
  get approvalId(): string {
    return this.#approvalId
  }

  get isClosed(): boolean {
    return this.#closing.signal.aborted
  }

  /** Listens from the moment of the call: the screen may come before anybody else runs. False when it was closed. */
  isReached(): Promise<boolean> {
    const {signal} = this.#closing
    return new Promise(resolve => {
      const settle = () => {
        signEvent.off(SignEvent.SIGN_WAITING_AMOUNTED, look)
        signal.removeEventListener('abort', settle)
        resolve(!signal.aborted)
      }
      // The signal may be that of another request's screen.
      const look = (approvalId?: string) => {
        if (approvalId === this.#approvalId) settle()
      }
      signEvent.on(SignEvent.SIGN_WAITING_AMOUNTED, look)
      signal.addEventListener('abort', settle)
      if (signal.aborted) settle()
    })
  }

  /**
   * The answer to a request whose screen went away unanswered, as it does when the wallet locks. A site that hears
   * "rejected" invites the person to pay once more, so it hears that only when nothing has gone out.
   */
  async answerInSpiteOf(refusal: unknown): Promise<string> {
    if (this.maybeSent || !this.#sending) throw this.maybeSent ?? refusal
    return this.#sending.catch(failure => Promise.reject(failure instanceof MaybeSentError ? failure : refusal))
  }

  close() {
    notificationService.off('cancel', this.#refuse)
    this.#closing.abort()
  }
}
