import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {addMnemonicKeyringAndGotoSuccessScreen, getPreMnemonics} from '@/core/keyring/apis/apiMnemonic'
import {toastAddedLate} from '@/features/importMore/toastAddedLate'
import {FormInput} from '@/ui/classic/FormInput'
import {Text} from '@/ui/components/Text'
import {useKeyboardShown} from '@/ui/hooks/useKeyboardShown'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {usePendingPhrase} from '../../classicCreate/usePendingPhrase'
import {BackupIcon} from '../BackupIcon'
import {BackupNotAvailableScreen} from '../BackupNotAvailableScreen'
import {ClassicCloudStep} from '../ClassicCloudStep'
import {cloudTexts} from '../cloudTexts'
import {useWhenCloudIsMissing} from '../useWhenCloudIsMissing'
import {type BackupToCloud, useBackupToCloud} from './useBackupToCloud'

/** The classic backup of the seed phrase that waits for one. */
export function SeedPhraseBackupToCloud({onDone}: SheetProps['SEED_PHRASE_BACKUP_TO_CLOUD']) {
  const {t} = useTranslation()
  const {phrase = ''} = usePendingPhrase()
  const [isCloudMissing, setIsCloudMissing] = useState(false)
  useWhenCloudIsMissing(() => setIsCloudMissing(true))
  const backup = useBackupToCloud({
    mnemonic: phrase,
    prepare() {
      if (!phrase) onDone(true)
      return phrase !== ''
    },
    async createWallet(visit) {
      const late = await addMnemonicKeyringAndGotoSuccessScreen(phrase, '', visit)
      if (late) toastAddedLate(late)
      onDone()
    },
    isWaiting: async () => (await getPreMnemonics()) === phrase,
  })

  if (isCloudMissing) return <BackupNotAvailableScreen onConfirm={() => onDone(true)} />
  switch (backup.step) {
    case 'backup_unlock':
      return <BackupUnlockScreen {...backup} />
    case 'backup_uploading':
      return <BackupStatusScreen status="uploading" description={t(cloudTexts().uploadingKey)} />
    case 'backup_success':
      return <BackupStatusScreen status="success" description={t(cloudTexts().successKey)} />
    case 'backup_error':
      return <BackupErrorScreen {...backup} />
  }
}

function BackupUnlockScreen({password, setPassword, error, isBusy, confirm}: BackupToCloud) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const placeholder = t('page.newAddress.seedPhrase.backupUnlockPlaceholder')
  // Above a keyboard there is room for the field and the button only.
  const isLow = useKeyboardShown()
  const button = {
    title: t('page.newAddress.seedPhrase.backupUnlockButton'),
    disabled: !password,
    loading: isBusy,
    onPress: () => confirm(),
  }
  return (
    <ClassicCloudStep height={isLow ? 0 : 440} button={button}>
      {!isLow && <BackupIcon design="classic" status="unlock" isGray />}
      <Text role="heading" style={styles.title}>
        {t('page.newAddress.seedPhrase.backupUnlockTitle')}
      </Text>
      {!isLow && <Text style={styles.description}>{t('page.newAddress.seedPhrase.backupUnlockDesc')}</Text>}
      <FormInput
        as="BottomSheetTextInput"
        errorText={error}
        inputProps={{
          'aria-label': placeholder,
          placeholder,
          secureTextEntry: true,
          autoCapitalize: 'none',
          autoComplete: 'off',
          autoCorrect: false,
          value: password,
          onChangeText: setPassword,
          onSubmitEditing: () => confirm(),
        }}
      />
    </ClassicCloudStep>
  )
}

function BackupStatusScreen(icon: {status: 'uploading' | 'success'; description: string}) {
  return (
    <ClassicCloudStep height={320}>
      <BackupIcon design="classic" {...icon} />
    </ClassicCloudStep>
  )
}

function BackupErrorScreen({isBusy, confirm}: BackupToCloud) {
  const {t} = useTranslation()
  const button = {title: t('page.newAddress.seedPhrase.backupFailedButton'), loading: isBusy, onPress: () => confirm()}
  return (
    <ClassicCloudStep height={328} button={button}>
      <BackupIcon design="classic" status="error" description={t('page.newAddress.seedPhrase.backupFailedTitle')} />
    </ClassicCloudStep>
  )
}

const getStyles = createGetStyles(colors => ({
  title: {fontSize: 20, lineHeight: 24, fontWeight: '500', textAlign: 'center', color: colors['neutral-title-1']},
  description: {fontSize: 14, lineHeight: 18, textAlign: 'center', color: colors['neutral-body']},
}))
