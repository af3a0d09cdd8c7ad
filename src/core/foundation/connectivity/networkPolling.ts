import {secureFetch} from '@/platform/secureFetch'
import {withinTime} from '../api/fetchBody'
import {INITIAL_OPENAPI_URL} from '../config/constants'

const PAUSE_WHILE_REACHABLE_MS = 10_000
const PAUSE_WHILE_UNREACHABLE_MS = 2000

/** Whether the remote API answers. The request is not signed. */
export function checkNetwork(): Promise<boolean> {
  return withinTime({}, signal => secureFetch(`${INITIAL_OPENAPI_URL}/ping`, {signal})).then(
    ({status}) => status === 200,
    () => false,
  )
}

/** Pings until the returned function is called. `onChange` hears each result that differs from the one before. */
export function startNetworkPolling(onChange: (isUnreachable: boolean) => void, wasUnreachable = false): () => void {
  let isStopped = false
  let timer: ReturnType<typeof setTimeout> | undefined

  async function check(before: boolean) {
    const isUnreachable = !(await checkNetwork())
    if (isStopped) return
    timer = setTimeout(
      () => check(isUnreachable),
      isUnreachable ? PAUSE_WHILE_UNREACHABLE_MS : PAUSE_WHILE_REACHABLE_MS,
    )
    if (isUnreachable !== before) onChange(isUnreachable)
  }

  void check(wasUnreachable)
  return () => {
    isStopped = true
    clearTimeout(timer)
  }
}
