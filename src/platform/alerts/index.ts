import type {Alert} from './Alert'

export type {Alert} from './Alert'

type Answer = (alert: Alert) => boolean | Promise<boolean>

const nobody: Answer = alert => {
  throw new Error(`nobody here can answer the alert "${alert.title}"`)
}
let answer = nobody

/** The system's own alert. True when the person agreed, false when they declined or dismissed it. */
export async function showAlert(alert: Alert): Promise<boolean> {
  return answer(alert)
}

/** For tests: what the person answers. */
export function pretendAlertAnswer(next: Answer) {
  answer = next
}
