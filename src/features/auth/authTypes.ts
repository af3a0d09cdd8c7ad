import type {AuthType} from '@/core/lock/AuthenticationPrompt'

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
