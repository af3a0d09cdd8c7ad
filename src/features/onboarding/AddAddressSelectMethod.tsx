/*
 * Lets a person pick a way to add an address and leads on to its screens. Each card hands its
 * function to `choose`, which runs it with the signal of the current visit and then calls onDone.
 * Creating may first turn off to setting a password; importing and hardware wallets navigate at
 * once.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {useSetPasswordFirst} from '@/core/lock/hooks/useSetPasswordFirst'
import {MethodCard} from '@/ui/components/MethodCard'
import {Text} from '@/ui/components/Text'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {openExtensionSync} from './entry/openExtensionSync'

/**
 * The keys are also the last part of the translation names, so a new way needs an entry here and a
 * text under page.nextComponent.addAddress.
 */
const ICONS = {
  createAddress: glyphIcon('circlePlus'),
  importAddress: glyphIcon('download'),
  hardwareWallet: glyphIcon('usb'),
  syncFernoExtension: glyphIcon('scanQrCode'),
}

/** The sheet with the four ways to add an address. */
export function AddAddressSelectMethod({onDone}: SheetProps['ADD_ADDRESS_SELECT_METHOD']) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {shouldRedirectToSetPasswordBefore2024} = useSetPasswordFirst()
  const {run: choose} = useVisitAction(
    async (visit, leadOn: (visit: AbortSignal) => void | Promise<void>) => {
      // Awaited, so that the sheet reports itself done only after the way has been taken. If
      // leadOn throws, onDone is not called.
      await leadOn(visit)
      onDone()
    },
    {once: true},
  )

  async function create(visit: AbortSignal) {
    // When the answer is true, nothing is pushed here; CreateSelectMethod has already been named
    // as the backScreen. Returning early is no failure, so onDone still follows. The visit goes
    // along because this check takes time, in which the sheet may go away.
    if (await shouldRedirectToSetPasswordBefore2024({backScreen: RootNames.CreateSelectMethod, visit})) return
    naviPush(RootNames.StackAddress, {screen: RootNames.CreateSelectMethod})
  }

  return (
    <View style={styles.sheet}>
      <Text role="heading" style={styles.title}>
        {t('page.nextComponent.addAddress.selectAddMethod')}
      </Text>
      <Method name="createAddress" onPress={() => choose(create)} />
      <Method name="importAddress" onPress={() => choose(importExisting)} />
      <Method name="hardwareWallet" onPress={() => choose(connectHardware)} />
      <Method name="syncFernoExtension" onPress={() => choose(openExtensionSync)} />
    </View>
  )
}

/**
 * Ignores the signal that `choose` passes: nothing is awaited, so the visit cannot end halfway
 * through.
 */
function importExisting() {
  naviPush(RootNames.StackAddress, {screen: RootNames.ImportMethods, params: {isNotNewUserProc: true}})
}

function connectHardware() {
  naviPush(RootNames.StackAddress, {screen: RootNames.ImportHardwareAddress})
}

/**
 * One name gives both icon and title: importAddress takes the download glyph and the text
 * page.nextComponent.addAddress.importAddress.
 */
function Method({name, onPress}: {name: keyof typeof ICONS; onPress: () => void}) {
  const {t} = useTranslation()
  return <MethodCard title={t(`page.nextComponent.addAddress.${name}`)} Icon={ICONS[name]} onPress={onPress} />
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  sheet: {gap: 12, paddingHorizontal: 20},
  title: {...roundedFont(20, '700', 24), marginBottom: 12, textAlign: 'center', color: colors2024['neutral-title-1']},
}))
