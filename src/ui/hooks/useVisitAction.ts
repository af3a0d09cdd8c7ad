import {type ActionOptions, GivenUp, useAction} from './useAction'
import {useVisit} from './useVisit'

/**
 * `useAction` for what belongs to one visit to a screen or sheet, whose signal the action gets. Whoever has left has
 * given it up, and hears nothing of its failure.
 */
export function useVisitAction<Args extends unknown[], Result>(
  action: (visit: AbortSignal, ...args: Args) => Result | Promise<Result>,
  options?: ActionOptions,
) {
  const getVisit = useVisit()

  async function actDuringVisit(...args: Args): Promise<Result | undefined> {
    const visit = getVisit()
    try {
      return await action(visit, ...args)
    } catch (error) {
      throw visit.aborted ? new GivenUp() : error
    }
  }

  return useAction(actDuringVisit, options)
}
