/** Whose password the vault has. Nothing stores it: it is found out by trying the built-in password. */
export enum PasswordStatus {
  Unknown = -1,
  UseBuiltIn = 1,
  Custom = 11,
}

export interface LockInfo {
  pwdStatus: PasswordStatus
  isUseBuiltInPwd: boolean
  isUseCustomPwd: boolean
}

export function makeLockInfo(pwdStatus: PasswordStatus): LockInfo {
  return {
    pwdStatus,
    isUseBuiltInPwd: pwdStatus === PasswordStatus.UseBuiltIn,
    isUseCustomPwd: pwdStatus === PasswordStatus.Custom,
  }
}
