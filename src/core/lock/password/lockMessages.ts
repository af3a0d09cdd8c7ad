/** Shown as they stand. */
export const LOCK_MESSAGES = {
  INCORRECT_PASSWORD: 'Incorrect password',
  CURRENT_IS_INCORRET: 'Current password is incorrect',
} as const
