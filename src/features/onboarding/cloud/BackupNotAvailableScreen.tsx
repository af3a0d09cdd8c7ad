/*
 * Tells the person that the cloud can't be used, as a grey picture with an error badge and a
 * single button to confirm.
 */
import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BackupIcon} from './BackupIcon'
import {ClassicCloudStep} from './ClassicCloudStep'

export function BackupNotAvailableScreen({onConfirm}: SheetProps['SEED_PHRASE_BACKUP_NOT_AVAILABLE']) {
  // Needed for the text alone: the `error` status would make it red, and `descriptionStyle` puts
  // the neutral title colour back while the badge stays red.
  const {colors} = useTheme2024()
  const {t} = useTranslation()
  return (
    <ClassicCloudStep
      height={328}
      // The sheet may be of either design, and their backgrounds differ.
      button={{title: t('global.ok'), onPress: () => onConfirm(), footerStyle: {backgroundColor: 'transparent'}}}
    >
      <BackupIcon
        design="classic"
        status="error"
        isGray
        description={t('page.newAddress.seedPhrase.backupErrorCloudNotAvailable')}
        descriptionStyle={{color: colors['neutral-title-1']}}
      />
    </ClassicCloudStep>
  )
}
