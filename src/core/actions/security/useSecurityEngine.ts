import {useEffect, useState} from 'react'
import {securityEngineService} from '@/core/container'
import type {SecurityEngineUserData, SecurityFacts} from '@/core/securityEngine/SecurityRule'
import {readSecuritySettings, UNREAD_SETTINGS} from './securitySettings'

/** A component's own copy of the rules and marks. It is read again whenever `refreshKey` changes. */
export function useSecurityEngine(refreshKey: unknown = 0) {
  const [settings, setSettings] = useState(UNREAD_SETTINGS)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new key is the caller's request to read again
  useEffect(() => setSettings(readSecuritySettings()), [refreshKey])

  function updateUserData(userData: SecurityEngineUserData) {
    securityEngineService.updateUserData(userData)
    setSettings(readSecuritySettings())
  }

  return {...settings, executeEngine: (facts: SecurityFacts) => securityEngineService.execute(facts), updateUserData}
}
