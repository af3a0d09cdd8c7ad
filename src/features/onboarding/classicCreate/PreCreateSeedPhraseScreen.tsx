/*
 * Generates a seed phrase and then offers two ways to back it up: in the cloud or by hand.
 * `usePendingPhrase` runs the generation, and meanwhile a spinner, or a failure with a retry,
 * stands in for the choice. The manual way navigates to further screens that read the pending
 * phrase themselves, while the cloud way opens a global sheet over this screen. The phrase is
 * removed when this screen unmounts, so it has to stay mounted beneath those steps for as long as
 * they need it.
 */
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {ActivityIndicator, ScrollView, View} from 'react-native'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {createGlobalBottomSheetModal, removeGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import {MODAL_NAMES} from '@/core/foundation/sheets/modalNames'
import {generatePreMnemonic, removePreMnemonics} from '@/core/keyring/apis/apiMnemonic'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {CloudPicture} from '../cloud/CloudPicture'
import {cloudTexts} from '../cloud/cloudTexts'
import {WalletItem} from '../entry/WalletItem'
import {usePendingPhrase} from './usePendingPhrase'

/**
 * Made once for the module: a component created during render would be a new type each time, and
 * React would mount it afresh.
 */
const ManualIcon = glyphIcon('notebookPen')

/** Makes a new seed phrase each time it opens, and asks how to back it up. */
export function PreCreateSeedPhraseScreen() {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  // `generatePreMnemonic` is passed as it is because the hook's effect depends on the function's
  // identity. An inline function would be new on each render and could start another generation
  // while the first is still under way.
  const {phrase, failure, retry} = usePendingPhrase(generatePreMnemonic)
  // The steps that need it lie on top of this screen.
  useEffect(() => () => void removePreMnemonics(), [])
  return (
    <NormalScreenContainer>
      {phrase ? (
        <BackupChoice />
      ) : (
        <View style={styles.waiting}>
          {failure === undefined ? (
            <ActivityIndicator aria-label={t('global.loading')} color={colors['blue-default']} />
          ) : (
            <LoadFailure message={failure} onRetry={retry} />
          )}
        </View>
      )}
    </NormalScreenContainer>
  )
}

/**
 * Rendered only once the phrase exists, so neither way of backing up can be started without one.
 */
function BackupChoice() {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  // Taken here because a hook can't be called in `openCloudBackup`, which runs on a press and gets
  // going back as a callback.
  const navigation = useFernoAppNavigation()
  return (
    <ScrollView contentContainerStyle={styles.body}>
      <View style={styles.created}>
        <RcIconTickCC width={80} height={80} color={colors['green-default']} />
        <Text style={styles.createdText}>{t('page.newAddress.seedPhrase.createdSuccess')}</Text>
      </View>
      <Text role="heading" style={styles.title}>
        {t('page.newAddress.seedPhrase.chooseBackupMethodTitle')}
      </Text>
      <Text style={styles.description}>{t('page.newAddress.seedPhrase.chooseBackupMethodDesc')}</Text>
      <WalletItem
        title={t(cloudTexts().backupKey)}
        Icon={CloudPicture}
        onPress={() => openCloudBackup(() => navigation.goBack())}
      />
      <WalletItem
        title={t('page.newAddress.seedPhrase.manuallyBackup')}
        Icon={ManualIcon}
        onPress={() => navigate(RootNames.StackAddress, {screen: RootNames.CreateMnemonic})}
      />
    </ScrollView>
  )
}

/**
 * Opens the cloud backup as a sheet that is closed by its own `onDone`. The phrase is not handed
 * over in the parameters.
 */
function openCloudBackup(goBack: () => void) {
  const id = createGlobalBottomSheetModal({
    name: MODAL_NAMES.SEED_PHRASE_BACKUP_TO_CLOUD,
    bottomSheetModalProps: {enableDynamicSizing: true, maxDynamicContentSize: 460},
    // `id` is read only when the sheet reports back, after the call that creates it has returned.
    // The sheet is removed in either case; `shouldGoBack` decides whether this screen is left as
    // well, and when it is not, the choice is still there underneath.
    onDone(shouldGoBack) {
      void removeGlobalBottomSheetModal(id)
      if (shouldGoBack) goBack()
    },
  })
}

/**
 * `waiting` fills the screen so that the spinner or the failure stands in its middle; the choice
 * scrolls instead.
 */
const getStyles = createGetStyles(colors => ({
  waiting: {flex: 1, justifyContent: 'center'},
  body: {gap: 12, padding: 20},
  created: {alignItems: 'center', gap: 12, marginBottom: 40},
  createdText: {fontSize: 17, lineHeight: 22, fontWeight: '500', color: colors['neutral-title-1']},
  title: {fontSize: 22, lineHeight: 28, fontWeight: '600', textAlign: 'center', color: colors['neutral-title-1']},
  description: {marginBottom: 12, fontSize: 15, lineHeight: 20, textAlign: 'center', color: colors['neutral-body']},
}))
