import {useEffect} from 'react'
import {heldListAtom} from './AddressList'
import {useAddressList} from './useAddressList'

/** The projects of each address that was loaded. Through it, a refresh on one screen shows on the others. */
const currentPortfolioAtom = heldListAtom<'portfolios'>()

/** The DeFi projects of an address. */
export function usePortfolios(address?: string, autoLoad = true) {
  const {list, data, status} = useAddressList('portfolios', address, currentPortfolioAtom)
  useEffect(() => {
    if (!autoLoad) return
    const timer = setTimeout(() => list.load())
    return () => clearTimeout(timer)
  }, [list, autoLoad])
  return {data, status, hasValue: data.length > 0, isLoading: status === 'pending', updateData: list.load}
}
