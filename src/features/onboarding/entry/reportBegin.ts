import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {getKRCategoryByType} from '@/core/keyring/accountKinds'

/** A person has chosen a way to add an address of this keyring type. */
export function reportBegin(type: string) {
  void matomoRequestEvent({
    category: 'Import Address',
    action: `Begin_Import_${getKRCategoryByType(type)}`,
    label: type,
  })
}
