/** How a person confirms an action. "none" is a plain confirmation. */
export type AuthType = 'none' | 'password' | 'biometrics'

export interface AuthenticationResult {
  /** Whether the wallet had a password of its owner's own. */
  hasSetupCustomPassword: boolean
  authType: AuthType
  /** The password that passed; empty after a plain confirmation. */
  getValidatedPassword: () => string
}

export enum BioAuthStage {
  idle = 0,
  prepare = 1,
  authenticating = 2,
}

interface AuthMeans {
  isBiometricsEnabled: boolean
  isUseCustomPwd: boolean
}

/** What is left of the types that the caller accepts. A wallet without a password of its own has nothing to ask for. */
export function filterAuthTypes(authTypes: readonly AuthType[], {isBiometricsEnabled, isUseCustomPwd}: AuthMeans) {
  const isAvailable = {none: true, password: isUseCustomPwd, biometrics: isUseCustomPwd && isBiometricsEnabled}
  const checks = authTypes.filter(type => type !== 'none' && isAvailable[type])
  const fallback: AuthType = isUseCustomPwd && !authTypes.includes('none') ? 'password' : 'none'
  const availableAuthTypes = checks.length ? checks : [fallback]
  return {availableAuthTypes, disableValidation: availableAuthTypes.includes('none')}
}

export function coerceAuthType(authType: AuthType | undefined, availableAuthTypes: readonly AuthType[]): AuthType {
  if (authType && availableAuthTypes.includes(authType)) return authType
  return availableAuthTypes[0] ?? 'password'
}
