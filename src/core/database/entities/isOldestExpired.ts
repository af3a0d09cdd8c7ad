import {isFresh} from '@/core/foundation/isFresh'
import {readValue} from './rows'

/** The oldest row decides for all. What is not there, or was never complete, has expired. */
export async function isOldestExpired(maxAge: number, rows: string, parameters: (string | number)[]): Promise<boolean> {
  const oldest = await readValue<number>(`SELECT min(_local_updated_at) AS value FROM ${rows}`, parameters)
  return !isFresh(oldest ?? 0, maxAge)
}
