import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {CloudBackupEntry} from '@/core/backup/backupFile'
import {
  apisAppWin2024,
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {MODAL_NAMES} from '@/core/foundation/sheets/modalNames2024'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {Button} from '@/ui/components/Button'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {BackupIcon} from '../BackupIcon'
import {CloudStep, CloudTitle} from '../CloudStep'
import {cloudTexts} from '../cloudTexts'
import {useWhenCloudIsMissing} from '../useWhenCloudIsMissing'
import {BackupItem2024, BackupItemSkeleton} from './BackupItem2024'
import {LookAgain} from './LookAgain'
import {useCloudBackups} from './useCloudBackups'

const ICON = {design: '2024', isGray: true, isDown: true} as const
const PULLS_DOWN = {enableContentPanningGesture: true, enablePanDownToClose: true}

/** The backups to choose from, as a sheet. */
export function RestoreFromCloud2024({onDone}: SheetProps['RESTORE_FROM_CLOUD']) {
  const {t} = useTranslation()
  const {androidOnlyBottomOffset} = useSafeSizes()
  const found = useCloudBackups()
  const {status, cards, files} = found
  useWhenCloudIsMissing(openNotAvailable)
  const isLoading = status === 'loading'

  if (status === 'empty' || status === 'failed') {
    return (
      <BottomSheetScrollView contentContainerStyle={styles.whole}>
        <CloudStep
          icon={<BackupIcon {...ICON} status={status === 'empty' ? 'info' : 'error'} />}
          title={t('screens.addressStackTitle.RestoreFromCloud', {type: cloudTexts().name})}
          description={status === 'empty' ? t('page.newAddress.seedPhrase.backupRestoreEmpty') : undefined}
          buttons={<Button title={t('global.backButton')} onPress={() => onDone()} />}
        >
          <LookAgain {...found} />
        </CloudStep>
      </BottomSheetScrollView>
    )
  }

  function confirm() {
    onDone()
    openRestore(files)
  }

  return (
    <View style={[styles.sheet, {paddingBottom: 36 + androidOnlyBottomOffset}]}>
      <BottomSheetHandlableView style={styles.header}>
        <BackupIcon {...ICON} status={isLoading ? 'loading' : undefined} />
        <CloudTitle text={t('page.newAddress.seedPhrase.restoreFrom', {cloud: cloudTexts().name})} />
      </BottomSheetHandlableView>
      <BottomSheetScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
        {isLoading
          ? [1, 2].map(key => <BackupItemSkeleton key={key} />)
          : cards.map(card => <BackupItem2024 key={card.filename} {...card} />)}
        {!isLoading && <LookAgain {...found} />}
      </BottomSheetScrollView>
      <Button title={t('global.confirm')} disabled={isLoading || !files.length} onPress={confirm} />
    </View>
  )
}

/** It follows the list so soon that the filter for double taps would drop it. */
function openNotAvailable() {
  const id = apisAppWin2024.createGlobalBottomSheetModal({
    name: MODAL_NAMES.SEED_PHRASE_BACKUP_NOT_AVAILABLE,
    bottomSheetModalProps: PULLS_DOWN,
    onConfirm: () => void removeGlobalBottomSheetModal2024(id),
  })
}

function openRestore(files: CloudBackupEntry[]) {
  const id = createGlobalBottomSheetModal2024({
    name: MODAL_NAMES.SEED_PHRASE_RESTORE_FROM_CLOUD2024,
    bottomSheetModalProps: {...PULLS_DOWN, snapPoints: [502]},
    files,
    onDone: () => void removeGlobalBottomSheetModal2024(id),
  })
}

const styles = StyleSheet.create({
  whole: {flexGrow: 1},
  sheet: {flex: 1, gap: 16, paddingHorizontal: 20},
  header: {gap: 8},
  list: {gap: 12},
})
