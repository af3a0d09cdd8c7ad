/*
 * Lets the person change where the address list of a Keystone starts, or give up the device for
 * another. The shared setting supplies the path and takes the confirmed choice, while the device's
 * account limit decides whether the start number can be edited.
 */
import {useQuery} from '@tanstack/react-query'
import {useAtom} from 'jotai'
import {useId} from 'react'
import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {apiKeystone} from '@/core/hardware/keystone/apiKeystone'
import {type HDImportSetting, MAX_ACCOUNT_COUNT, settingAtom} from '@/core/importMore/importSetting'
import {redirectToAddAddressEntry} from '@/ui/navigation/redirectToAddAddressEntry'
import {MainContainer} from '../MainContainer'
import {DEVICE_PATHS} from './devicePathTexts'
import {SwitchKeystone} from './SwitchKeystone'

/** The start number for the addresses of a Keystone, whose sync code has fixed the path, and the way to another one. */
export function SettingKeystone({onDone, onDeviceForgotten}: SheetProps['SETTING_KEYSTONE']) {
  const {t} = useTranslation()
  const [setting, setSetting] = useAtom(settingAtom)
  const limit = useQuery({
    queryKey: ['keystoneLimit', useId()],
    // A device that names no limit counts as having the full one. While the query has no data the
    // check below uses 0, so the start number stays locked.
    queryFn: async () => (await apiKeystone.getMaxAccountLimit()) ?? MAX_ACCOUNT_COUNT,
  })
  // Keeps just the option of the current path, so there is no other to choose.
  const options = DEVICE_PATHS.filter(({value}) => value === setting.hdPath).map(({text, ...option}) => ({
    ...option,
    description: t(`page.newAddress.hd.keystone.hdPathType.${text}`),
  }))

  function confirm(chosen: HDImportSetting) {
    setSetting(chosen)
    onDone()
  }

  // Closes this sheet first, then tells its opener, if it asked to know, and only then navigates.
  function leave() {
    onDone()
    onDeviceForgotten?.()
    redirectToAddAddressEntry()
  }

  return (
    <MainContainer
      hdPathOptions={options}
      setting={setting}
      disableStartFrom={(limit.data ?? 0) < MAX_ACCOUNT_COUNT}
      onConfirm={confirm}
    >
      <SwitchKeystone onForgotten={leave} />
    </MainContainer>
  )
}
