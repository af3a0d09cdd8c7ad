import {useState} from 'react'
import type {TokenItem} from '@/core/foundation/api/TokenItem'

/** The token of the low-credit warning. It stays when the warning is closed. */
export function useLowCreditState() {
  const [lowCreditToken, setLowCreditToken] = useState<TokenItem>()
  const [lowCreditVisible, setLowCreditVisible] = useState(false)
  return {lowCreditToken, lowCreditVisible, setLowCreditToken, setLowCreditVisible}
}
