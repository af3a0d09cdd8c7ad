import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {Button} from '@/ui/components/Button'
import {toast} from '@/ui/toast/toast'
import {useNewWallet} from '../../backup/useCreateBackedUpWallet'
import {useCreateAddressProc} from '../../procedure/useCreateAddressProc'
import {BackupIcon} from '../BackupIcon'
import {CloudPasswordField, CloudStep} from '../CloudStep'
import {useWhenCloudIsMissing} from '../useWhenCloudIsMissing'
import {useBackupToCloud} from './useBackupToCloud'

/** The wizard's quick backup. It shows the password from first to last, so Confirm is also the retry. */
export function SeedPhraseBackupToCloud2024({onDone, delaySetPassword}: SheetProps['SEED_PHRASE_BACKUP_TO_CLOUD']) {
  const {t} = useTranslation()
  const {isCorrectPassword, isCreating} = useCreateAddressProc()
  const {mnemonics, ensurePassword, storeWallet} = useNewWallet({
    delaySetPassword,
    onCreated() {
      toast.success(t('page.newAddress.seedPhrase.backedUp'))
      onDone()
    },
  })
  const {password, setPassword, error, isBusy, confirm} = useBackupToCloud({
    mnemonic: mnemonics,
    isPendingPassword: delaySetPassword ? isCorrectPassword : undefined,
    prepare: ensurePassword,
    createWallet: storeWallet,
    isWaiting: () => isCreating(mnemonics),
    onFailure: () => toast.error(t('page.newAddress.seedPhrase.backupFailedTitle')),
  })
  useWhenCloudIsMissing(() => {
    toast.error(t('page.newAddress.seedPhrase.backupErrorCloudNotAvailable'))
    onDone()
  })

  return (
    <CloudStep
      icon={<BackupIcon design="2024" status={isBusy ? 'uploading' : 'unlock'} isGray />}
      title={t('page.newAddress.seedPhrase.backupUnlockTitle')}
      description={t('page.newAddress.seedPhrase.backupUnlockDesc')}
      buttons={
        <Button
          title={t('page.nextComponent.createNewAddress.Confirm')}
          disabled={!password}
          loading={isBusy}
          onPress={() => confirm()}
        />
      }
    >
      <CloudPasswordField value={password} onChange={setPassword} onSubmit={confirm} error={error} />
    </CloudStep>
  )
}
