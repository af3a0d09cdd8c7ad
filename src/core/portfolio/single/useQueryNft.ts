/*
 * Loads an address's NFTs when its list is new or `autoLoad` turns on; otherwise the caller runs
 * `reload`.
 */
import {useEffect} from 'react'
import {useAddressList} from './useAddressList'

/** The NFTs of an address. */
export function useQueryNft(address?: string, autoLoad = true) {
  const {list, data, status} = useAddressList('nfts', address)
  useEffect(() => {
    if (autoLoad) void list.load()
  }, [list, autoLoad])
  return {list: data, status, isLoading: status === 'pending', reload: list.load}
}
