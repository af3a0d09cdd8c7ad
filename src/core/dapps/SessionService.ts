import {globalSerivceEvents} from '@/core/foundation/events/serviceEvents'
import {safeGetOrigin} from '@/core/foundation/format/safeParse'
import type {DappService} from './DappService'
import type {BroadcastEventName} from './pageProtocol'
import {type PageBridge, Session} from './Session'

/** The pages that are open, and how the wallet tells them what changed. */
export class SessionService {
  readonly #sessions = new Map<PageBridge, Session>()
  readonly #dappService: Pick<DappService, 'hasPermission'>

  constructor({dappService}: {dappService: Pick<DappService, 'hasPermission'>}) {
    this.#dappService = dappService
  }

  getSessionMap(): Map<PageBridge, Session> {
    return this.#sessions
  }

  getSession(bridge: PageBridge): Session | undefined {
    return this.#sessions.get(bridge)
  }

  getOrCreateSession(bridge: PageBridge): Session {
    const known = this.#sessions.get(bridge)
    if (known) return known
    const session = new Session()
    session.setPortMessage(bridge)
    this.#sessions.set(bridge, session)
    return session
  }

  deleteSession(bridge: PageBridge) {
    this.#sessions.delete(bridge)
  }

  /** To every page that may see the account; with an origin, only to the pages of that origin. */
  broadcastEvent(event: BroadcastEventName, data?: unknown, origin?: string) {
    const receivers = [...this.#sessions].filter(
      ([, session]) =>
        this.#dappService.hasPermission(session.origin) &&
        (!origin || safeGetOrigin(session.origin) === safeGetOrigin(origin)),
    )
    for (const [bridge, session] of receivers) {
      try {
        session.pushMessage(event, data)
      } catch {
        // The page is gone.
        this.#sessions.delete(bridge)
      }
    }
    globalSerivceEvents.emit(`srvEvent:${event}`)
  }
}
