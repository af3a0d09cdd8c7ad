import {useQuery} from '@tanstack/react-query'
import {loadBcUr} from '@/platform/urCodec'

/** Fetches the codec of animated QR codes, once. */
export function useBcUr() {
  return useQuery({queryKey: ['bcUr'], queryFn: loadBcUr, staleTime: Infinity, structuralSharing: false})
}
