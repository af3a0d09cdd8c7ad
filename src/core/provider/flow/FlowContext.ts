import type {DappMethod} from '../methods/dappMethods'
import type {ProviderRequest} from '../ProviderRequest'
import type {Middleware} from './PromiseFlow'

/** What the steps of one request share. Each may add to it. */
export interface FlowContext {
  request: ProviderRequest
  method: DappMethod
  /** What the person's approval was resolved with. */
  approvalRes?: unknown
}

export type FlowStep = Middleware<FlowContext>
