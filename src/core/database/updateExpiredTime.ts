import {reportError} from '@/platform/crashReports'
import {NFTItemEntity} from './entities/NFTItemEntity'
import {PortocolItemEntity} from './entities/PortocolItemEntity'
import {TokenItemEntity} from './entities/TokenItemEntity'

/** Lets all that the address holds expire after the delay, in milliseconds: a transaction may change it. */
export async function updateExpiredTime(address: string, delay?: number): Promise<void> {
  const expiring = [TokenItemEntity, NFTItemEntity, PortocolItemEntity].map(entity =>
    entity.willExpired(address, delay),
  )
  await Promise.all(expiring.map(work => work.catch(reportError)))
}
