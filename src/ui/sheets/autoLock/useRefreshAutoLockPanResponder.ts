import {uiRefreshTimeout} from '@/core/lock/apisAutoLock'

/** Hears every touch on its way down and never takes one. */
function refresh() {
  uiRefreshTimeout()
  return false
}

const panHandlers = {
  onStartShouldSetResponderCapture: refresh,
  onMoveShouldSetResponderCapture: refresh,
  onResponderTerminationRequest: refresh,
}

/** Spread on a view, `panHandlers` make every touch inside it restart the auto-lock timer. */
export function useRefreshAutoLockPanResponder() {
  return {panHandlers}
}
