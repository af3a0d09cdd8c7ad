/** What protects the copy of the password in the keychain. */
export enum KEYCHAIN_AUTH_TYPES {
  /** There is no copy: the password is typed. */
  APPLICATION_PASSWORD = 0,
  BIOMETRICS = 1,
  PASSCODE = 2,
  REMEMBER_ME = 3,
}

export enum RequestGenericPurpose {
  /** Tells whether the copy still opens the vault. */
  VERIFY = 1,
  /** Hands the copy to the caller. */
  DECRYPT_PWD = 11,
}
