/*
 * Shows the ways to import a wallet as a list of cards, chosen by two route flags. With
 * isNotNewUserProc there are headings and cards for Safe and watch-only addresses; without it
 * there are a hardware card and a help link instead. isFromEmptyAddress adds cards for hardware
 * and for syncing the extension. The seed phrase and private key cards share one handler that may
 * ask for a password first, while the other cards open their screen or sheet directly.
 */
import {useTranslation} from 'react-i18next'
import {Keyboard, ScrollView, useWindowDimensions, View} from 'react-native'
import {preferenceService} from '@/core/container'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {MODAL_NAMES} from '@/core/foundation/sheets/modalNames2024'
import {useSetPasswordFirst} from '@/core/lock/hooks/useSetPasswordFirst'
import type {TextIn} from '@/i18n'
import {MethodCard} from '@/ui/components/MethodCard'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {Text} from '@/ui/components/Text'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {CloudPicture} from '../cloud/CloudPicture'
import {cloudTexts} from '../cloud/cloudTexts'
import {HelpLink} from '../help/HelpLink'
import {openExtensionSync} from './openExtensionSync'

/**
 * Built once for the module, so that each icon stays the same component between renders. Made
 * during a render, they would be new component types each time, and React would mount them afresh.
 */
const ICONS = {
  seedPhrase: glyphIcon('sprout'),
  privateKey: glyphIcon('keyRound'),
  hardware: glyphIcon('usb'),
  sync: glyphIcon('scanQrCode'),
  safe: glyphIcon('vault'),
  watch: glyphIcon('eye'),
}

/**
 * Pairs the screen of each import with the step that is stamped for it, so that importSecret needs
 * nothing but the kind. Its argument type is taken from these keys, so an entry added here is
 * accepted there too.
 */
const SECRET_IMPORTS = {
  seedPhrase: {screen: RootNames.ImportMnemonic2024, step: REPORT_TIMEOUT_ACTION_KEY.CLICK_IMPORT_SEED_PHRASE},
  privateKey: {screen: RootNames.ImportPrivateKey2024, step: REPORT_TIMEOUT_ACTION_KEY.CLICK_IMPORT_PRIVATE_KEY},
}

/** A lower sheet would hide its text behind the button. */
const MIN_TIPS_HEIGHT = 380

/** The ways to bring a wallet along, in the 2024 design. A new user is offered fewer of them. */
export function ImportMethods() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // Needed for the help sheet, which takes 40% of the window but at least MIN_TIPS_HEIGHT: a
  // window 1000 high gives 400, while one 800 high would give 320 and is raised to 380.
  const {height} = useWindowDimensions()
  const {isNotNewUserProc, isFromEmptyAddress} = useRouteParams<'ImportMethods'>()
  const {shouldRedirectToSetPasswordBefore2024} = useSetPasswordFirst()
  const text = (name: TextIn<'page.nextComponent.importAddress'>) => t(`page.nextComponent.importAddress.${name}`)

  // A new user chooses the password after the secret has been entered.
  const {run: importSecret} = useVisitAction(async (visit, kind: keyof typeof SECRET_IMPORTS) => {
    const {screen, step} = SECRET_IMPORTS[kind]
    // A truthy answer means that the password step has taken over and knows from backScreen where
    // to go on, so pushing the screen here as well would cover that step. The flag has to be
    // tested first, because for a new user the redirect must not be tried at all.
    if (isNotNewUserProc && (await shouldRedirectToSetPasswordBefore2024({backScreen: screen, visit}))) return
    naviPush(RootNames.StackAddress, {screen})
    // Stamped for new users alone, and after the push, so a press that was redirected to the
    // password step leaves no stamp.
    if (!isNotNewUserProc) preferenceService.setReportActionTs(step)
  })

  return (
    <NormalScreenContainer2024 type="linear">
      <ScrollView contentContainerStyle={[styles.cards, !isNotNewUserProc && styles.lower]}>
        {isNotNewUserProc && <Label>{text('importTitle')}</Label>}
        <MethodCard title={text('seedPhrase')} Icon={ICONS.seedPhrase} onPress={() => importSecret('seedPhrase')} />
        <MethodCard title={text('privateKey')} Icon={ICONS.privateKey} onPress={() => importSecret('privateKey')} />
        <MethodCard
          title={t('page.nextComponent.importAddress.ImportCloud', {cloud: cloudTexts().name})}
          Icon={CloudPicture}
          onPress={openCloudBackups}
        />
        {isFromEmptyAddress && (
          <MethodCard
            title={t('page.nextComponent.addAddress.hardwareWallet')}
            Icon={ICONS.hardware}
            onPress={openDevices}
          />
        )}
        {isFromEmptyAddress && (
          <MethodCard
            title={t('page.nextComponent.addAddress.syncFernoExtension')}
            Icon={ICONS.sync}
            onPress={openExtensionSync}
          />
        )}
        {isNotNewUserProc && (
          <>
            <Label>{text('safeTitle')}</Label>
            <MethodCard
              title={text('safe')}
              Icon={ICONS.safe}
              onPress={() => naviPush(RootNames.StackAddress, {screen: RootNames.ImportSafeAddress2024})}
            />
            <Label>{text('watchOnlyTitle')}</Label>
            <MethodCard
              title={text('watch')}
              Icon={ICONS.watch}
              onPress={() => naviPush(RootNames.StackAddress, {screen: RootNames.ImportWatchAddress2024})}
            />
          </>
        )}
        {!isNotNewUserProc && (
          <MethodCard
            title={text('hardWare')}
            Icon={ICONS.hardware}
            onPress={() => {
              // The stamp belongs to this card and not to openDevices, because the card shown for
              // isFromEmptyAddress calls the same function without stamping.
              openDevices()
              preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_CONNECT_HARDWARE)
            }}
          />
        )}
      </ScrollView>
      {!isNotNewUserProc && (
        <View style={styles.tips}>
          <HelpLink
            label={text('tips.entry')}
            title={text('tips.title')}
            sections={[{description: text('tips.description')}]}
            buttonTitle={text('tips.gotIt')}
            snapPoints={[Math.max(height * 0.4, MIN_TIPS_HEIGHT)]}
          />
        </View>
      )}
    </NormalScreenContainer2024>
  )
}

/**
 * Puts the keyboard away before the sheet opens. The sheet closes on a downward drag, but not on
 * one that starts in its content, which keeps such gestures free for the content itself.
 */
function openCloudBackups() {
  Keyboard.dismiss()
  const id = createGlobalBottomSheetModal2024({
    name: MODAL_NAMES.RESTORE_FROM_CLOUD,
    bottomSheetModalProps: {enableContentPanningGesture: false, enablePanDownToClose: true},
    // Must not be called before the sheet's creation has returned, since id has no value until
    // then.
    onDone: () => void removeGlobalBottomSheetModal2024(id),
  })
}

function openDevices() {
  naviPush(RootNames.StackAddress, {screen: RootNames.ImportHardwareAddress})
}

/**
 * Reads the theme by itself, so that it can stand anywhere among the cards without being handed
 * styles.
 */
function Label({children}: {children: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text role="heading" style={styles.label}>
      {children}
    </Text>
  )
}

/**
 * For a new user no heading stands above the first card, and lower adds space at the top in its
 * place.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  cards: {gap: 12, paddingHorizontal: 20, paddingBottom: 24},
  lower: {paddingTop: 34},
  label: {...roundedFont(16, '500', 20), marginTop: 12, marginLeft: 4, color: colors2024['neutral-foot']},
  tips: {paddingHorizontal: 20, paddingBottom: 67},
}))
