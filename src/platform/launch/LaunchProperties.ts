/** What the native side hands to the app when it starts it. */
export interface LaunchProperties {
  /** Salt of the password kept in the keychain; stays the same for the life of the installation. */
  vorrinCode: string
}
