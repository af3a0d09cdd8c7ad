/*
 * Builds the shared AddressBalances: request order and running renewals live in this one instance.
 */
import {keyringService, preferenceService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {AddressBalances} from './AddressBalances'

export const apiBalance = new AddressBalances({openapi, keyringService, preferenceService})
