import {useState} from 'react'

/** The integrated chains, or the networks that the person added. */
export type NetTab = 'mainnet' | 'testnet'

interface NetTabOptions {
  hideTestnetTab?: boolean
  initialTab?: NetTab
}

export function useSwitchNetTab({hideTestnetTab = false, initialTab = 'mainnet'}: NetTabOptions = {}) {
  const [tab, onTabChange] = useState(initialTab)
  const selectedTab: NetTab = hideTestnetTab ? 'mainnet' : tab
  return {isShowTestnet: !hideTestnetTab, selectedTab, onTabChange}
}
