import {useEffect, useEffectEvent} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {preferenceService} from '@/core/container'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {MODAL_NAMES} from '@/core/foundation/sheets/modalNames2024'
import {Card} from '@/ui/components/Card'
import {ListItem} from '@/ui/components/ListItem'
import {Text} from '@/ui/components/Text'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {CloudPicture} from '../cloud/CloudPicture'
import {cloudTexts} from '../cloud/cloudTexts'
import {SeedPhraseHelp} from '../help/SeedPhraseHelp'
import {useCreateAddressProc} from '../procedure/useCreateAddressProc'
import {TopTips} from './TopTips'
import {WizardScreen} from './WizardScreen'

const RcIconManualCC = glyphIcon('notebookPen')

/** The last step: the wallet is created by the sheet that backs its phrase up. */
export function CreateChooseBackup() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {delaySetPassword} = useRouteParams<'CreateChooseBackup'>()

  // Whoever turns back leaves no phrase behind. An earlier step hands it on again.
  const forget = useEffectEvent(useCreateAddressProc().resetCreateAddressProc)
  useEffect(() => () => forget(), [])

  return (
    <WizardScreen
      step={3}
      footer={<SeedPhraseHelp label={t('page.nextComponent.createNewAddress.whatIsSeedPhrase')} />}
    >
      <TopTips>{t('page.nextComponent.createNewAddress.backupSeedPhrase')}</TopTips>
      <View style={styles.choices}>
        <BackupChoice
          title={t(cloudTexts().backupKey)}
          Icon={CloudPicture}
          tag={t('page.newAddress.Quick')}
          onPress={() => openCloudBackup(delaySetPassword)}
        />
        <BackupChoice
          title={t('page.newAddress.seedPhrase.manuallyBackup')}
          Icon={RcIconManualCC}
          onPress={() => openManualBackup(delaySetPassword)}
        />
      </View>
    </WizardScreen>
  )
}

interface BackupChoiceProps {
  title: string
  Icon: IconComponent
  tag?: string
  onPress: () => void
}

function BackupChoice({title, Icon, tag, onPress}: BackupChoiceProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const icon = (
    <View style={styles.icon}>
      <Icon width={22} height={22} color={colors2024['brand-default']} />
    </View>
  )
  return (
    <Card style={styles.card}>
      <ListItem Icon={icon} title={title} style={styles.item} onPress={onPress} />
      {tag ? <Text style={styles.tag}>{tag}</Text> : null}
    </Card>
  )
}

function openCloudBackup(delaySetPassword?: boolean) {
  if (delaySetPassword) preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_ICLOUD_BACKUP)
  const id = createGlobalBottomSheetModal2024({
    name: MODAL_NAMES.SEED_PHRASE_BACKUP_TO_CLOUD,
    bottomSheetModalProps: {enableContentPanningGesture: true, enablePanDownToClose: true},
    delaySetPassword,
    onDone: () => void removeGlobalBottomSheetModal2024(id),
  })
}

function openManualBackup(delaySetPassword?: boolean) {
  if (delaySetPassword) preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_MANUAL_BACKUP)
  const id = createGlobalBottomSheetModal2024({
    name: MODAL_NAMES.SEED_PHRASE_MANUAL_BACKUP,
    bottomSheetModalProps: {enableContentPanningGesture: false, enablePanDownToClose: true},
    preventScreenshotOnModalOpen: true,
    delaySetPassword,
    onDone: () => void removeGlobalBottomSheetModal2024(id),
  })
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  choices: {gap: 12},
  tag: {
    ...roundedFont(12, '700', 16),
    position: 'absolute',
    top: 0,
    right: 0,
    paddingVertical: 4,
    paddingLeft: 12,
    paddingRight: 20,
    borderBottomLeftRadius: 12,
    pointerEvents: 'none',
    color: colors2024['neutral-title-1'],
    backgroundColor: colors2024['brand-light-1'],
  },
  card: {height: 88, paddingVertical: 0},
  item: {width: '100%', height: '100%'},
  icon: {
    width: 40,
    height: 40,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors2024['brand-light-1'],
  },
}))
