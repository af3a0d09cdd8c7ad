/** Where a page of the remote history begins. */
export interface PageStart {
  /** Seconds since the epoch. 0 for the newest transactions. */
  startTime: number
  /** How many times larger than usual the page is. */
  factor: number
}

export const FIRST_PAGE: PageStart = {startTime: 0, factor: 1}

/**
 * The page after one that has ended at this time. It begins within the same second, for more may have happened then. Some
 * servers repeat the transactions of the start time, others leave them out.
 */
export function pageAfter({startTime, factor}: PageStart, oldest: number): PageStart {
  const next = oldest + 1
  if (!startTime || next < startTime) return {startTime: next, factor: 1}
  // A second with more transactions than a page holds needs a larger one.
  return {startTime, factor: factor * 2}
}
