import {APP_RUNTIME_ENV} from '../config/buildFlags'

/** A line for developers. Released apps write none. */
export function devLog(...values: unknown[]) {
  if (APP_RUNTIME_ENV !== 'production') console.debug(...values)
}
