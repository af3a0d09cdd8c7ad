/*
 * Keeps the settings of a rehearsed batch revoke in one shared atom, with a hook that changes one
 * field at a time. They live in memory, so each start begins with the defaults.
 */
import {atom, useAtom} from 'jotai'

interface MockBatchRevoke {
  /** Broadcasts nothing. */
  DEBUG_MOCK_SUBMIT: boolean
  DEBUG_ETH_GAS_USD_LIMIT: number
  DEBUG_OTHER_CHAIN_GAS_USD_LIMIT: number
  DEBUG_SIMULATION_FAILED: boolean
}

/** Developers rehearse the batch revoke with it. */
export const mockBatchRevokeAtom = atom<MockBatchRevoke>({
  DEBUG_MOCK_SUBMIT: false,
  DEBUG_ETH_GAS_USD_LIMIT: 20,
  DEBUG_OTHER_CHAIN_GAS_USD_LIMIT: 5,
  DEBUG_SIMULATION_FAILED: false,
})

export function useMockBatchRevoke() {
  const [mockBatchRevokeSetting, setSetting] = useAtom(mockBatchRevokeAtom)
  function setMockBatchRevoke<Key extends keyof MockBatchRevoke>(key: Key, value: MockBatchRevoke[Key]) {
    // Built from the latest setting, so two changes in a row are both kept.
    setSetting(setting => ({...setting, [key]: value}))
  }
  return {mockBatchRevokeSetting, setMockBatchRevoke}
}
