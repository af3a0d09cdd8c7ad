/*
 * Settles which token a request is about when the lookup may have found it on several chains.
 * While a choice is open the hook returns undefined, the same answer as for an empty list, so a
 * caller can't tell the two apart by the result. A pick sets the chain, which ends the choosing,
 * and the effect's cleanup then removes the sheet.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {createGlobalBottomSheetModal, removeGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import {USER_REJECTED, useApproval} from '@/core/signing/approval/useApproval'
import type {WatchedToken} from '@/core/signing/findWatchedToken'

const chainOf = ({token}: WatchedToken) => findChain({serverId: token.chain})?.enum

/** Of a token that stands on several chains the person picks one. Leaving without a choice refuses the request. */
export function useChosenToken(found: WatchedToken[], account: KeyringAccount | null): WatchedToken | undefined {
  const [, , rejectApproval] = useApproval()
  const [chainEnum, setChainEnum] = useState<ChainEnum>()
  const isChoosing = found.length > 1 && !chainEnum

  const openSelector = useEffectEvent(() =>
    createGlobalBottomSheetModal({
      name: 'SELECT_SORTED_CHAIN',
      supportChains: found.flatMap(each => chainOf(each) ?? []),
      hideTestnetTab: true,
      account,
      onChange: setChainEnum,
      bottomSheetModalProps: {onDismiss: () => void rejectApproval(USER_REJECTED)},
    }),
  )
  // Only isChoosing reopens the sheet. The effect event reads the latest found and account, so a
  // new array on a later render doesn't open a second one.
  useEffect(() => {
    if (!isChoosing) return
    const id = openSelector()
    return () => void removeGlobalBottomSheetModal(id)
  }, [isChoosing])

  if (isChoosing) return undefined
  return chainEnum ? found.find(each => chainOf(each) === chainEnum) : found[0]
}
