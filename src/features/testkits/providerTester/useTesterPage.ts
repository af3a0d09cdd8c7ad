import {useIsFocused} from '@react-navigation/native'
import {useSetAtom} from 'jotai'
import {useEffect, useState} from 'react'
import {useDapps} from '@/core/browser/useDapps'
import {openedDappOriginAtom} from '@/core/dapps/activeDappState'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {messageOf} from '@/core/foundation/errors'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import type {RequestData} from '@/core/provider/ProviderRequest'
import {settings} from '@/platform/settings'
import {toast} from '@/ui/toast/toast'

/** No real site can have this name, and so none inherits the tester's connection. */
const ORIGIN = 'https://tester.ferno.invalid'

const INFO = {
  id: ORIGIN,
  name: 'Ferno Tester',
  description: 'test ferno',
  logo_url: `${settings.FERNO_STATIC_URL}/logos/Ferno`,
  tags: [],
  user_range: 'User >10k',
  chain_ids: [CHAINS_ENUM.ETH],
}

const session = {origin: ORIGIN, name: INFO.name, icon: INFO.logo_url}

/** Plays a page that asks the wallet. Each visit begins unconnected. */
export function useTesterPage() {
  const {addDapp} = useDapps()
  const [connected, setConnected] = useState<string>()
  useEffect(() => addDapp({info: INFO, chainId: CHAINS_ENUM.ETH, origin: ORIGIN, name: INFO.name}), [addDapp])
  useStandInFront()

  async function connect() {
    const accounts = await ask<string[]>({method: 'eth_requestAccounts'})
    if (accounts) setConnected(accounts[0])
  }

  return {connected, connect, ask}
}

/** Gives nothing when the wallet or the person refused; a toast says why. */
function ask<Result>(data: RequestData): Promise<Result | undefined> {
  return sendRequest<Result>({data, session}).catch(error => void toast.info(messageOf(error)))
}

/** The wallet shows only the approvals of the site in front. */
function useStandInFront() {
  const setInFront = useSetAtom(openedDappOriginAtom)
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    setInFront(ORIGIN)
    return () => setInFront(null)
  }, [isFocused, setInFront])
}
