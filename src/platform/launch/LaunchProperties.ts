/** What the native side hands to the app when it starts it. */
export interface LaunchProperties {
  /**
   * Salt of the password kept in the keychain; stays the same for the life of the installation. Null when the keychain
   * failed at this launch: the vault does not need it, so the app starts without biometrics.
   */
  vorrinCode: string | null
  /** Why there is no salt. Crash reports are not running yet, so the app reports it later. */
  keychainFailure?: unknown
}
