/*
 * Describes the Keystone as a `DeviceKind`, with `apiKeystone` behind its addresses.
 */
import {HARDWARE_KEYRING_TYPES} from '@/core/keyring/keyringTypes'
import {t} from '@/i18n'
import type {DeviceKind} from '../DeviceKind'
import {tellsWrongSigner} from '../keyring/DeviceKeyring'
import {apiKeystone} from './apiKeystone'

export const KEYSTONE: DeviceKind = {
  ...HARDWARE_KEYRING_TYPES.Keystone,
  name: 'Keystone',
  hdType: 'keystone',
  connectSheet: 'CONNECT_KEYSTONE',
  settingSheet: 'SETTING_KEYSTONE',
  addresses: apiKeystone,
  // Only a signature by the wrong signer gets a hint; other texts give undefined.
  hintFor: text => (tellsWrongSigner(text) ? t('page.signFooterBar.qrcode.wrongSigner') : undefined),
  alwaysOffersRetry: true,
}
