import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {KEYRING_CATEGORY_MAP} from '@/core/keyring/keyringTypes'

/** A person has chosen a way to add an address of this keyring type. */
export function reportBegin(type: string) {
  void matomoRequestEvent({
    category: 'Import Address',
    action: `Begin_Import_${KEYRING_CATEGORY_MAP[type]}`,
    label: type,
  })
}
