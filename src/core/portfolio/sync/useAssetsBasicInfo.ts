/*
 * Counts the rows and accounts in the token cache through a query that runs by itself only if
 * enabled, and otherwise when the caller uses `fetchAssetsInfo`.
 */
import {useQuery} from '@tanstack/react-query'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'

/**
 * Also the answer after a failed first count, with the error beside it.
 */
const NOT_COUNTED = {uniqueChainAddressCount: 0, totalRecords: 0}

/** For developers: how many addresses and rows the token cache holds. */
export function useAssetsBasicInfo({enableAutoFetch = false}: {enableAutoFetch?: boolean} = {}) {
  const {data, error, refetch} = useQuery({queryKey: ['assetsBasicInfo'], queryFn: countRows, enabled: enableAutoFetch})
  return {assetsInfo: data ?? NOT_COUNTED, error, fetchAssetsInfo: refetch}
}

async function countRows() {
  const [uniqueChainAddressCount, totalRecords] = await Promise.all([
    TokenItemEntity.getCountOfAccount(),
    TokenItemEntity.getCount(),
  ])
  return {uniqueChainAddressCount, totalRecords}
}
