import {useQuery} from '@tanstack/react-query'
import {syncBasicDappsInfo} from '@/core/provider/apisDapp'

/** Refreshes old descriptions of sites when the screen opens. After a failure the sites keep those they have. */
export function useSyncDappsInfo() {
  useQuery({queryKey: ['syncDappsInfo'], queryFn: () => syncBasicDappsInfo().then(() => null)})
}
