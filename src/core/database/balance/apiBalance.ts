import {openapi, testOpenapi} from '@/core/foundation/api/openapi'
import {keyringService, preferenceService} from '@/core/services/container'
import {AddressBalances} from './AddressBalances'

export const apiBalance = new AddressBalances({openapi, testOpenapi, keyringService, preferenceService})
