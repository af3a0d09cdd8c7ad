import {randomUUID} from '@/platform/crypto'
import {makeAppStorage} from './makeAppStorage'

/** For tests: an empty storage that nothing else uses. */
export function newStorage() {
  return makeAppStorage({id: randomUUID()}).storage
}
