/** Text files of this app in the person's own cloud: iCloud on iOS, Google Drive's folder for app data on Android. */
export interface CloudFiles {
  /** Whether iCloud can be used. It says nothing about Google Drive. */
  isAvailable(): Promise<boolean>
  /** On Android it rejects when the token does not work. */
  exists(path: string): Promise<boolean>
  makeFolder(path: string): Promise<void>
  /** The names of a folder's entries, on iOS also of those that other devices wrote. None where there is no folder. */
  list(folder: string): Promise<string[]>
  /** iCloud reads only what is on the phone. True once the file is there. */
  download(path: string): Promise<boolean>
  read(path: string): Promise<string>
  /** Replaces a file that exists. */
  write(path: string, text: string): Promise<void>
  /** iCloud writes on the phone and uploads later. True once the file has left; Google Drive's has when it is written. */
  uploaded(path: string): Promise<boolean>
  remove(path: string): Promise<void>
  /** What the calls to Google Drive use. Empty when there is none. */
  accessToken(): string
  setAccessToken(token: string): void
}

export interface GoogleSignIn {
  /** Comes before every call that signs in or out. */
  configure(options: {webClientId: string | undefined; scopes: string[]}): void
  /** Offers to update Google Play services, and rejects when they cannot be used. */
  checkPlayServices(): Promise<void>
  hasPreviousSignIn(): boolean
  /** What the person has allowed the app. Nothing while nobody is signed in. */
  grantedScopes(): string[]
  /** The mail address of the account that is signed in. */
  email(): string | undefined
  signInSilently(): Promise<void>
  /** Asks the person. After a cancel there is no user. */
  signIn(): Promise<void>
  signOut(): Promise<void>
  /** Rejects when nobody is signed in. It gives the same token, even a dead one, until that is cleared. */
  getAccessToken(): Promise<string>
  clearCachedAccessToken(token: string): Promise<void>
}

/**
 * What a simulated cloud can suffer from. "unavailable" is a phone without iCloud, or without Google Play services, and
 * "lists late" a new iPhone that iCloud has told of no files yet.
 */
export const CLOUD_FAULTS = [
  'none',
  'unavailable',
  'refuses tokens',
  'lists late',
  'fails downloads',
  'holds uploads',
] as const
export type CloudFault = (typeof CLOUD_FAULTS)[number]
