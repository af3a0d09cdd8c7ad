import {atom, useAtomValue, useSetAtom} from 'jotai'
import {useEffect} from 'react'
import {customRPCService} from '@/core/container'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import type {CustomRPCEntry} from './CustomRPCService'

const customRPCStoreAtom = atom<Record<ChainEnum, CustomRPCEntry>>({})

const statusAtom = atom<Record<ChainEnum, 'success' | 'error'>>({})

/** The custom endpoints as screens see them. */
export function useCustomRPC() {
  const customRPCStore = useAtomValue(customRPCStoreAtom)
  const setStore = useSetAtom(customRPCStoreAtom)

  async function getAllRPC() {
    const endpoints = customRPCService.getAllRPC()
    setStore(endpoints)
    return endpoints
  }
  return {
    customRPCStore,
    getAllRPC,
    async setCustomRPC({chain, url}: {chain: ChainEnum; url: string}) {
      customRPCService.setRPC(chain, url)
      void getAllRPC()
    },
    async setRPCEnable({chain, enable}: {chain: ChainEnum; enable: boolean}) {
      customRPCService.setRPCEnable(chain, enable)
      void getAllRPC()
    },
    async deleteCustomRPC(chain: ChainEnum) {
      customRPCService.removeCustomRPC(chain)
      void getAllRPC()
    },
  }
}

/** Whether the chain's custom endpoint answers. Nothing while nobody knows, or when the chain has none. */
export function useCustomRPCStatus(chainEnum?: ChainEnum): 'success' | 'error' | undefined {
  const endpoints = useAtomValue(customRPCStoreAtom)
  const isEnabled = Boolean(chainEnum && endpoints[chainEnum]?.enable)
  const statuses = useAtomValue(statusAtom)
  const setStatuses = useSetAtom(statusAtom)

  useEffect(() => {
    if (!chainEnum || !isEnabled) return
    void customRPCService
      .ping(chainEnum)
      .then(isUp => setStatuses(known => ({...known, [chainEnum]: isUp ? 'success' : 'error'})))
  }, [chainEnum, isEnabled, setStatuses])

  return chainEnum && statuses[chainEnum]
}
