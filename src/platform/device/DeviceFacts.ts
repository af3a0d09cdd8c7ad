/** Facts about the installed app and the device it runs on. */
export interface DeviceFacts {
  /** Version of the installed native app, such as "1.2.3". */
  appVersion: string
  buildNumber: string
  /** Package name (Android) or bundle id (iOS). */
  applicationId: string
  /** BCP 47 tags that the user prefers, best first. */
  locales: string[]
  /** ISO 3166 country of the device's region, or null. */
  country: string | null
}
