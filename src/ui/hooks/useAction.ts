import {useRef, useState} from 'react'
import {messageOf} from '@/core/foundation/errors'
import {translateMessage} from '@/i18n'
import {toast} from '../toast/toast'

export interface ActionOptions {
  /** Shows the failure in a way of its own. Without it a toast does, which goes with the next attempt. */
  onError?: (error: unknown) => void
  /** Shows something for the time of the action, such as a waiting toast, and returns what hides it. */
  whileBusy?: () => (() => void) | undefined
  /** Stays busy after a success. For an action that ends by leaving: its button can be pressed until it is gone. */
  once?: boolean
}

/**
 * Something that a person sets off and that takes time. `run` does nothing while the action is under way, also within
 * one frame. It never rejects: it gives the action's result, or nothing when the action was ignored or failed. The
 * arguments are not kept, so one may be a password.
 */
export function useAction<Args extends unknown[], Result>(
  action: (...args: Args) => Result | Promise<Result>,
  {onError, whileBusy, once = false}: ActionOptions = {},
) {
  const [isBusy, setIsBusy] = useState(false)
  // The state tells a second tap only after the next draw.
  const isRunning = useRef(false)
  const hideFailure = useRef<() => void>(undefined)

  function markBusy(busy: boolean) {
    isRunning.current = busy
    setIsBusy(busy)
  }

  async function run(...args: Args): Promise<Result | undefined> {
    if (isRunning.current) return undefined
    markBusy(true)
    hideFailure.current?.()
    const outcome = await attempt(() => action(...args), whileBusy)
    markBusy(once && outcome.isDone)
    if (outcome.isDone) return outcome.result
    if (onError) onError(outcome.error)
    else hideFailure.current = toast.error(translateMessage(messageOf(outcome.error)))
    return undefined
  }

  return {run, isBusy}
}

type Outcome<Result> = {isDone: true; result: Result} | {isDone: false; error: unknown}

async function attempt<Result>(
  work: () => Result | Promise<Result>,
  whileBusy: ActionOptions['whileBusy'],
): Promise<Outcome<Result>> {
  const hide = whileBusy?.()
  try {
    return {isDone: true, result: await work()}
  } catch (error) {
    return {isDone: false, error}
  } finally {
    hide?.()
  }
}
