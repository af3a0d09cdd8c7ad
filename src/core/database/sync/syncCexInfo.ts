import {CexEntity, type CexInfo} from '../entities/CexEntity'
import {replaceOwnerRows} from './ownerRows'

/** Keeps which exchange an address belongs to, or that it belongs to none. */
export async function syncCexInfo(owner_addr: string, cex?: Partial<CexInfo> | null): Promise<void> {
  const {id, is_deposit, name, logo_url} = cex ?? {}
  const row = new CexEntity()
  CexEntity.fillEntity(row, owner_addr, id ?? '', is_deposit ?? false, name ?? '', logo_url ?? '')
  await replaceOwnerRows(CexEntity, [row], {owner_addr, taskFor: 'cex', batchSize: 100})
}
