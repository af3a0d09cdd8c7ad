import {securityEngineService} from '@/core/container'
import {EMPTY_USER_DATA} from '@/core/securityEngine/SecurityEngineService'
import type {SecurityEngineUserData, SecurityRule} from '@/core/securityEngine/SecurityRule'

/** What the engine judges by. Each part keeps its identity until it is changed. */
interface SecuritySettings {
  userData: SecurityEngineUserData
  rules: readonly SecurityRule[]
}

export const UNREAD_SETTINGS: SecuritySettings = {userData: EMPTY_USER_DATA, rules: []}

export function readSecuritySettings(): SecuritySettings {
  return {userData: securityEngineService.getUserData(), rules: securityEngineService.getRules()}
}
