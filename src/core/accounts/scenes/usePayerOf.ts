import {isSameAddress} from '@/core/foundation/format/address'
import {findAccountByPriority, isSameAccount} from '../accountUtils'
import {useAccountInfo} from '../list/useAccountInfo'
import {useSceneAccountInfo} from './useSceneAccountInfo'

/**
 * Gives the account that pays with what an own address holds. Of several that have the address it is the one that the
 * forms act for already, or else the one that signs most easily.
 */
export function usePayerOf() {
  const {list} = useAccountInfo()
  const {sceneCurrentAccount} = useSceneAccountInfo({forScene: 'MakeTransactionAbout'})
  return (address: string | undefined) => {
    const entries = list.filter(account => isSameAddress(account.address, address))
    return entries.find(account => isSameAccount(account, sceneCurrentAccount)) ?? findAccountByPriority(entries)
  }
}
