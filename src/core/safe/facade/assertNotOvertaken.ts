import {t} from '@/i18n'
import type {SafeClient} from '../client/SafeClient'

/**
 * Another owner may have had a transaction with this nonce executed while this one looked or signed. The service learns
 * of that late, and would queue what can never be paid. A chain that does not answer holds nothing back.
 */
export async function assertNotOvertaken(safe: SafeClient, nonce: number) {
  const next = await safe.getNonce().catch(() => nonce)
  if (next > nonce) throw new Error(t('page.safeQueue.executedMeanwhile'))
}
