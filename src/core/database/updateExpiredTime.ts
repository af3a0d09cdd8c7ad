import {reportError} from '@/platform/crashReports'
import {NFTItemEntity} from './entities/NFTItemEntity'
import {PortocolItemEntity} from './entities/PortocolItemEntity'

/** Lets the address's NFTs and DeFi positions expire after the delay, in milliseconds: a transaction may change them. */
export async function updateExpiredTime(address: string, delay?: number): Promise<void> {
  const expiring = [NFTItemEntity, PortocolItemEntity].map(entity => entity.willExpired(address, delay))
  await Promise.all(expiring.map(work => work.catch(reportError)))
}
