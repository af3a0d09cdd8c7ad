import {type DappRecord, dappIdOf} from './DappRecord'

const LONGEST_NAME = 200
const LONGEST_ICON = 2048

/** What is known of a site that nobody has described yet. It is stored nowhere. */
export function createDappBySession(session: {origin: string; name?: string; icon?: string}): DappRecord {
  const {origin} = session
  const {name, icon} = nameAndIconToKeep(session)
  const unknown = {description: '', user_range: '', tags: [], chain_ids: []}
  return {origin, name: '', info: {id: dappIdOf(origin), name, logo_url: icon, ...unknown}}
}

/**
 * Every start reads the records of all sites, so a page must not fill them up. A long name is cut. A long address of
 * an icon is dropped, since a part of it is of no use.
 */
export function nameAndIconToKeep({name, icon}: {name?: unknown; icon?: unknown}): {name: string; icon: string} {
  return {
    name: typeof name === 'string' ? name.slice(0, LONGEST_NAME) : '',
    icon: typeof icon === 'string' && icon.length <= LONGEST_ICON ? icon : '',
  }
}
