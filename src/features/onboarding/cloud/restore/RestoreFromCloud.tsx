import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {CloudBackupEntry} from '@/core/backup/backupFile'
import {createGlobalBottomSheetModal, removeGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import {MODAL_NAMES} from '@/core/foundation/sheets/modalNames'
import {FooterButtonScreenContainer} from '@/ui/classic/FooterButtonScreenContainer'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BackupIcon} from '../BackupIcon'
import {useWhenCloudIsMissing} from '../useWhenCloudIsMissing'
import {BackupItem} from './BackupItem'
import {LookAgain} from './LookAgain'
import {useCloudBackups} from './useCloudBackups'

const WITHOUT_LIST = {
  loading: {icon: 'loading', textKey: 'page.newAddress.seedPhrase.backupRestoreLoadingText'},
  empty: {icon: 'info', textKey: 'page.newAddress.seedPhrase.backupRestoreEmpty'},
  failed: {icon: 'error', textKey: undefined},
} as const

/** The backups to choose from, as a classic screen. */
export function RestoreFromCloud() {
  const {colors} = useTheme2024()
  const {t} = useTranslation()
  const navigation = useFernoAppNavigation()
  const found = useCloudBackups()
  const {status, count, cards, files} = found
  useWhenCloudIsMissing(() => openNotAvailable(() => navigation.goBack()))

  if (status !== 'listed') {
    const {icon, textKey} = WITHOUT_LIST[status]
    return (
      <NormalScreenContainer>
        <View style={styles.centred}>
          <BackupIcon design="classic" status={icon} description={textKey && t(textKey)} />
          {status !== 'loading' && <LookAgain {...found} />}
        </View>
      </NormalScreenContainer>
    )
  }
  return (
    <FooterButtonScreenContainer
      buttonText={`${t('page.newAddress.seedPhrase.backupRestoreButton')} ${files.length ? `(${files.length})` : ''}`}
      btnProps={{disabled: !files.length}}
      onPressButton={() => openRestore(files)}
    >
      <View style={styles.list}>
        <BackupIcon
          design="classic"
          status="success"
          description={t('page.newAddress.seedPhrase.backupRestoreTitle', {count})}
          descriptionStyle={{color: colors['neutral-title-1']}}
        />
        {cards.map(card => (
          <BackupItem key={card.filename} {...card} />
        ))}
        <LookAgain {...found} />
      </View>
    </FooterButtonScreenContainer>
  )
}

function openNotAvailable(goBack: () => void) {
  const id = createGlobalBottomSheetModal({
    name: MODAL_NAMES.SEED_PHRASE_BACKUP_NOT_AVAILABLE,
    onConfirm() {
      void removeGlobalBottomSheetModal(id)
      goBack()
    },
  })
}

function openRestore(files: CloudBackupEntry[]) {
  const id = createGlobalBottomSheetModal({
    name: MODAL_NAMES.SEED_PHRASE_RESTORE_FROM_CLOUD,
    bottomSheetModalProps: {enableDynamicSizing: true, maxDynamicContentSize: 460},
    files,
    onDone: () => void removeGlobalBottomSheetModal(id),
  })
}

const styles = StyleSheet.create({
  centred: {flex: 1, justifyContent: 'center', gap: 8, padding: 20},
  list: {gap: 16, paddingVertical: 20},
})
