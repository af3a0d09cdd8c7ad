import {EventEmitter} from 'eventemitter3'
import {useEffect, useRef, useState, useSyncExternalStore} from 'react'
import {messageOf} from '@/core/foundation/errors'
import {translateMessage} from '@/i18n'
import {toast} from '../toast/toast'

/** Ends an action that the person has given up: it is not done, and nobody is told. */
export class GivenUp extends Error {}

export interface ActionOptions {
  /** Shows the failure in a way of its own. Without it a toast does, which goes with the next attempt. */
  onError?: (error: unknown) => void
  /** Shows something for the time of the action, such as a waiting toast, and returns what hides it. */
  whileBusy?: () => (() => void) | undefined
  /**
   * For what may run only once in the whole app, such as a withdrawal: whoever opens its screen again finds it busy.
   * Name the deed and whatever tells it from another one of its kind.
   */
  key?: string
  /** Stays busy after a success. For an action that ends by leaving: its button can be pressed until it is gone. */
  once?: boolean
}

/** What is under way now: the keys of actions, and for those without one the button itself. */
const underWay = new Set<unknown>()
const changes = new EventEmitter<'change'>()

function mark(action: unknown, isUnderWay: boolean) {
  if (isUnderWay) underWay.add(action)
  else underWay.delete(action)
  changes.emit('change')
}

function onChange(listener: () => void) {
  changes.on('change', listener)
  return () => void changes.off('change', listener)
}

/**
 * Something that a person sets off and that takes time. `run` does nothing while the action is under way, also within
 * one frame. It never rejects: it gives the action's result, or nothing when the action was ignored or failed. The
 * arguments are not kept, so one may be a password.
 */
export function useAction<Args extends unknown[], Result>(
  action: (...args: Args) => Result | Promise<Result>,
  {onError, whileBusy, key, once = false}: ActionOptions = {},
) {
  const [button] = useState(() => Symbol('button'))
  const isUnderWay = () => underWay.has(key) || underWay.has(button)
  const isBusy = useSyncExternalStore(onChange, isUnderWay)
  const hideFailure = useRef<() => void>(undefined)
  useEffect(() => () => void underWay.delete(button), [button])

  async function run(...args: Args): Promise<Result | undefined> {
    // The state tells a second tap only after the next draw.
    if (isUnderWay()) return undefined
    mark(key ?? button, true)
    hideFailure.current?.()
    const outcome = await attempt(() => action(...args), whileBusy)
    mark(key ?? button, false)
    if (once && outcome.isDone) mark(button, true)
    if (outcome.isDone) return outcome.result
    if (outcome.error instanceof GivenUp) return undefined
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
