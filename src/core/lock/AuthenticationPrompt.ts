/** How a person confirms an action. "none" is a plain confirmation. */
export type AuthType = 'none' | 'password' | 'biometrics'

export interface AuthenticationResult {
  /** Whether the wallet had a password of its owner's own. */
  hasSetupCustomPassword: boolean
  authType: AuthType
  /** The password that passed; empty after a plain confirmation. */
  getValidatedPassword: () => string
}

/** What the authentication sheet asks, and whom it tells. */
export interface AuthenticationPrompt {
  title?: string
  description?: string
  /** Statements that must all be ticked. */
  checklist?: readonly string[]
  /** What the caller accepts, in order of preference. */
  authType?: readonly AuthType[]
  /** Refuses a password by an error, whose message is shown. */
  validationHandler?: (password: string) => unknown
  /** The field takes something else than the password, such as a passphrase. It shows in every wallet. */
  asksOtherSecret?: boolean
  /** Runs at most once. */
  onFinished?: (result: AuthenticationResult) => void
  /** Of the classic sheet's field. */
  placeholder?: string
  onCancel?: () => void
}
