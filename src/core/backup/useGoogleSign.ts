import {atom, useAtom, useSetAtom} from 'jotai'
import {useEffect, useState} from 'react'
import {googleSignIn} from '@/platform/cloud'
import {loginIfNeeded, logout, renewPreviousLogin} from './googleLogin'

const googleSignAtom = atom<{accessToken?: string}>({})

/** Renews an earlier sign-in at the start, without a word. */
export function useAutoGoogleSignIfPreviousSignedOnTop() {
  const setSign = useSetAtom(googleSignAtom)
  useEffect(() => {
    renewPreviousLogin().then(
      accessToken => accessToken && setSign({accessToken}),
      // A start without a network is usual. A backup or a restore signs in by itself, and says when that fails.
      () => {},
    )
  }, [setSign])
}

export function useGoogleSign() {
  const [{accessToken}, setSign] = useAtom(googleSignAtom)
  const [previousSigned] = useState(() => googleSignIn.hasPreviousSignIn())
  return {
    isLoginedGoogle: Boolean(accessToken),
    previousSigned,
    async doGoogleSign() {
      const result = await loginIfNeeded()
      setSign({accessToken: result.accessToken || undefined})
      return result
    },
    async doGoogleSignOut() {
      await logout()
      setSign({})
    },
  }
}
