/** A day: the auto-lock delay of a wallet whose owner chose none. */
export const DEFAULT_AUTO_LOCK_MINUTES = 24 * 60
