import {useEffect, useState} from 'react'
import {type HeldSecret, secretHolder} from '@/core/keyring/secretHolder'
import {useLeaveWithout} from '@/ui/navigation/useLeaveWithout'
import {useRouteParams} from '@/ui/navigation/useRouteParams'

/** Takes the secret that the route names out of the holder, so that it goes with the screen. Without one it leaves. */
export function useShownSecret(): HeldSecret {
  const {secret: handle} = useRouteParams<'BackupMnemonic' | 'BackupPrivateKey'>()
  const [secret] = useState(() => secretHolder.get(handle))
  useEffect(() => secretHolder.clear(), [])
  useLeaveWithout(secret)
  return secret ?? {}
}
