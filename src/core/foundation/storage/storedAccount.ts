import type {KeyringAccount} from '@/core/accounts/Account'
import {extra, label, record, text} from '../api/shapes/Shape'

/**
 * An account in a store. One without its address or keyring counts as none. The brand is found again by the address:
 * without the account, a connected site would be shown another one.
 */
export const storedAccount = extra(record<KeyringAccount>({address: text, type: text, brandName: label}))
