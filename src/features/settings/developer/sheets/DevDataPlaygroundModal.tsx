/*
 * Gives developers a sheet of tools for the local SQLite database: browse it, wipe it, clear the
 * history tables or download the file. One module-level atom holds whether the sheet is shown, so
 * whoever calls the hook drives the same sheet. TestRowsSheet waits for what a row returns before
 * it closes, so rows that discard their promise with void let the sheet go at once, while the
 * history row holds it until the clearing ends.
 */
import {useAtom} from 'jotai'
import {dropAppDataSourceAndQuitApp} from '@/core/database/dataSource'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {SwapItemEntity} from '@/core/database/entities/SwapItemEntity'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useHistoryTokenDict} from '@/core/history/useHistoryTokenDict'
import {showAlert} from '@/platform/alerts'
import {osName} from '@/platform/os'
import {useAction} from '@/ui/hooks/useAction'
import {visibilityAtom} from '../../sheets/visibilityAtom'
import {downloadDbFile} from '../downloadDbFile'
import {TestRowsSheet} from './TestRowsSheet'

const visibleAtom = visibilityAtom()

export function useDevDataPlaygroundModalVisible() {
  const [devDataPlaygroundModalVisible, setDataPlaygroundModalVisible] = useAtom(visibleAtom)
  return {devDataPlaygroundModalVisible, setDataPlaygroundModalVisible}
}

export function DevDataPlaygroundModal() {
  const {devDataPlaygroundModalVisible, setDataPlaygroundModalVisible} = useDevDataPlaygroundModalVisible()
  const {resetUpdateHistoryTime} = useHistoryTokenDict()

  // Declining the question leaves everything as it was. The history update times are reset before
  // the drop, since code placed after a call that ends the app cannot be counted on to run.
  const clearAll = useAction(async () => {
    if (!(await askToClearAll())) return
    resetUpdateHistoryTime()
    await dropAppDataSourceAndQuitApp()
  })

  // The three tables are cleared side by side, not in one transaction: if one fails, the others
  // may already be empty. The promise goes back to the row, so a failure leaves the sheet open.
  async function clearHistory() {
    resetUpdateHistoryTime()
    await Promise.all([HistoryItemEntity, SwapItemEntity, BuyItemEntity].map(entity => entity.clear()))
  }

  return (
    <TestRowsSheet
      visible={devDataPlaygroundModalVisible}
      title="Data Playground"
      onClose={() => setDataPlaygroundModalVisible(false)}
      rows={[
        {label: 'SQLite', onPress: () => naviPush(RootNames.StackTestkits, {screen: RootNames.DevDataSQLite})},
        {label: 'Clear All SQLite and quit', onPress: () => void clearAll.run()},
        {label: 'Clear history DB data', onPress: clearHistory},
        {label: 'Download DB file', visible: osName() === 'ios', onPress: () => void downloadDbFile()},
      ]}
    />
  )
}

function askToClearAll() {
  return showAlert({
    title: 'Clear',
    message: 'This will clear all SQLite database data, restart app is required, are you sure?',
    cancel: 'Cancel',
    confirm: 'Clear',
    isDestructive: true,
  })
}
