import {preferenceService} from '@/core/container'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'

/** The wallet of the browser extension comes through the scanner. */
export function openExtensionSync() {
  preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_SCAN_SYNC_EXTENSION)
  naviPush(RootNames.Scanner, {syncExtension: true})
}
