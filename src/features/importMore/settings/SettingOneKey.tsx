/*
 * Shows the single OneKey path with an editable start number, and stores the confirmed choice in
 * the shared setting before closing the sheet.
 */
import {useAtom} from 'jotai'
import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {type HDImportSetting, settingAtom} from '@/core/importMore/importSetting'
import {type HdPathOption, MainContainer} from '../MainContainer'

/** The start number for the addresses of a OneKey, which has one path only. */
export function SettingOneKey({onDone}: SheetProps['SETTING_ONEKEY']) {
  const {t} = useTranslation()
  const [setting, setSetting] = useAtom(settingAtom)
  // The value is what ends up in the setting as hdPath; title and description are only for
  // display.
  const options: HdPathOption[] = [
    {
      value: 'BIP44',
      title: t('page.newAddress.hd.defaultPath'),
      description: t('page.newAddress.hd.onekey.hdPathType.bip44'),
    },
  ]

  function confirm(chosen: HDImportSetting) {
    setSetting(chosen)
    onDone()
  }

  return <MainContainer hdPathOptions={options} setting={setting} onConfirm={confirm} />
}
