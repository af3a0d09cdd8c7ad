/*
 * Lets the person choose path and start number for a Ledger, with marks read from the device's
 * paths. Options render before the marks arrive and are rebuilt with them. On confirming, the
 * device side is set first and the shared setting second.
 */
import {useQuery} from '@tanstack/react-query'
import {useAtom} from 'jotai'
import {useId} from 'react'
import {useTranslation} from 'react-i18next'
import {WAITS_FOR_PRESS} from '@/core/foundation/query/failedQueries'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {apiLedger} from '@/core/hardware/ledger/apiLedger'
import {describeLedgerFailure} from '@/core/hardware/ledger/ledgerErrors'
import {type HDImportSetting, settingAtom} from '@/core/importMore/importSetting'
import {readLedgerPathMarks} from '@/core/importMore/ledgerPathMarks'
import {type HdPathOption, MainContainer} from '../MainContainer'
import {DEVICE_PATHS} from './devicePathTexts'

/** Path and start number for the addresses of a Ledger. Paths whose first addresses hold something are marked. */
export function SettingLedger({onDone}: SheetProps['SETTING_LEDGER']) {
  const {t} = useTranslation()
  const [setting, setSetting] = useAtom(settingAtom)
  const marks = useQuery({queryKey: ['ledgerPathMarks', useId()], queryFn: readLedgerPathMarks, meta: WAITS_FOR_PRESS})

  const options = DEVICE_PATHS.map(({value, title, text}): HdPathOption => {
    // Has three states. Only an explicit false selects the other text, such as
    // hdPathTypeNoChain.legacy; undefined, while marks are missing, keeps the usual description.
    const isOnChain = marks.data?.[value]
    const texts = isOnChain === false ? 'hdPathTypeNoChain' : 'hdPathType'
    return {value, title, isOnChain, description: t(`page.newAddress.hd.ledger.${texts}.${text}`)}
  })

  async function confirm(chosen: HDImportSetting) {
    // If this fails, the error is rethrown in readable words with its cause, the setting stays as
    // it was and the sheet stays open.
    await apiLedger.setCurrentUsedHDPathType(chosen.hdPath).catch(cause => {
      throw new Error(describeLedgerFailure(cause), {cause})
    })
    setSetting(chosen)
    onDone()
  }

  return <MainContainer hdPathOptions={options} setting={setting} loading={marks.isPending} onConfirm={confirm} />
}
