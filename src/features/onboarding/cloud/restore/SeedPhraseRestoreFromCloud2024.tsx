import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import type {TextIn} from '@/i18n'
import {Button} from '@/ui/components/Button'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {BackupIcon} from '../BackupIcon'
import {CloudPasswordField, CloudStep} from '../CloudStep'
import {useRestoreFromCloud} from './useRestoreFromCloud'

const ICON = {design: '2024', isGray: true, isDown: true} as const

/** Asks for the password of the chosen backups. It serves the lists of both designs. */
export function SeedPhraseRestoreFromCloud2024(props: SheetProps['SEED_PHRASE_RESTORE_FROM_CLOUD']) {
  const {t} = useTranslation()
  const {step, password, setPassword, isWrong, isBusy, confirm} = useRestoreFromCloud(props)
  const text = (name: TextIn<'page.newAddress.seedPhrase'>) => t(`page.newAddress.seedPhrase.${name}`)

  if (step === 'backup_downloading') {
    return (
      <CloudStep
        icon={<BackupIcon {...ICON} status="downloading" description={text('backupRestoreDownloadTitle')} />}
      />
    )
  }
  if (step === 'backup_error') {
    return (
      <CloudStep
        icon={<BackupIcon {...ICON} status="error" description={text('backupRestoreFailedTitle')} />}
        buttons={<Button title={text('backupFailedButton')} loading={isBusy} onPress={() => confirm()} />}
      />
    )
  }
  return (
    <CloudStep
      icon={<BackupIcon {...ICON} status="unlock" />}
      title={text('backupRestoreUnlockTitle')}
      description={text('backupRestoreUnlockDesc')}
      buttons={
        <FooterButtonGroup
          style={{padding: 0}}
          disable={!password}
          loading={isBusy}
          onCancel={() => props.onDone()}
          onConfirm={() => confirm()}
        />
      }
    >
      <CloudPasswordField
        value={password}
        onChange={setPassword}
        onSubmit={confirm}
        error={isWrong ? t('page.unlock.password.error') : undefined}
      />
    </CloudStep>
  )
}
