import {type DappRecord, dappIdOf} from '@/core/services/dapps/DappRecord'

/** What is known of a site that nobody has described yet. It is stored nowhere. */
export function createDappBySession({origin, name, icon}: {origin: string; name?: string; icon?: string}): DappRecord {
  const unknown = {description: '', user_range: '', tags: [], chain_ids: []}
  return {origin, name: '', info: {id: dappIdOf(origin), name: name ?? '', logo_url: icon ?? '', ...unknown}}
}
