import {extra, record, text} from '@/core/foundation/api/shapes/Shape'
import type {KeyringAccount} from './Account'

/** An account in a store. One without its address or keyring counts as none. */
export const storedAccount = extra(record<KeyringAccount>({address: text, type: text, brandName: text}))
