/** Milliseconds since the epoch. */
export interface Span {
  start: number
  end: number
}

/** How much of `whole` lies in at least one of the spans, which are in the order of their starts. */
export function timeCovered(spans: readonly Span[], whole: Span): number {
  let covered = 0
  let reached = whole.start
  for (const span of spans) {
    const end = Math.min(span.end, whole.end)
    covered += Math.max(0, end - Math.max(span.start, reached))
    reached = Math.max(reached, end)
  }
  return covered
}
