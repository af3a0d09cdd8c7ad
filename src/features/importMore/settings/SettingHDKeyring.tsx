/*
 * Offers the three paths of a seed phrase with a start number, starting from the setting in the
 * shared atom. MainContainer hands back the chosen pair, which goes into the atom before the sheet
 * is closed.
 */
import {useAtom} from 'jotai'
import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {type HDImportSetting, settingAtom} from '@/core/importMore/importSetting'
import {type HdPathOption, MainContainer} from '../MainContainer'

/** Path and start number for the addresses of a seed phrase. */
export function SettingHDKeyring({onDone}: SheetProps['SETTING_HDKEYRING']) {
  const {t} = useTranslation()
  const [setting, setSetting] = useAtom(settingAtom)
  const options: HdPathOption[] = [
    {value: 'BIP44', title: 'BIP44', description: t('page.newAddress.hd.ledger.hdPathType.bip44')},
    {value: 'LedgerLive', title: 'Ledger Live', description: t('page.newAddress.hd.ledger.hdPathType.ledgerLive')},
    {value: 'Legacy', title: 'Legacy', description: t('page.newAddress.hd.ledger.hdPathType.legacy')},
  ]

  // Storing the setting is what restarts an open address list; onDone only closes the sheet.
  function confirm(chosen: HDImportSetting) {
    setSetting(chosen)
    onDone()
  }

  return <MainContainer hdPathOptions={options} setting={setting} onConfirm={confirm} />
}
