import {useIsFocused} from '@react-navigation/native'
import {useEffectEvent, useLayoutEffect, useState} from 'react'
import type {Account} from '@/core/accounts/Account'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {isSameAddress} from '@/core/foundation/format/address'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'

const forScene = 'MakeTransactionAbout'
const isWatched = (account: {type: string} | null) => account?.type === KEYRING_TYPE.WatchAddressKeyring

/**
 * The account that receives what is bought, absent until the person has confirmed one that is only watched. `opener` is
 * the account whose own page led here: without it, a watched address that another screen has left gives way.
 */
export function useReceiver(opener: Account | undefined) {
  const {finalSceneCurrentAccount: account, sceneCurrentAccount, myAddresses} = useSceneAccountInfo({forScene})
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const isFocused = useIsFocused()
  const [confirmed, setConfirmed] = useState<string>()

  const begin = useEffectEvent(() => {
    // The list of accounts may still be loading.
    const left = account ?? sceneCurrentAccount
    if (isWatched(left) && !isSameAddress(left?.address, opener?.address))
      void switchSceneCurrentAccount(forScene, myAddresses[0])
  })
  useLayoutEffect(() => begin(), [])

  const isInDoubt = isWatched(account) && confirmed !== account?.address
  return {
    receiver: isInDoubt ? undefined : account,
    isAsked: isInDoubt && isFocused,
    confirm: () => setConfirmed(account?.address),
  }
}
