import {useTranslation} from 'react-i18next'
import {ScrollView, useWindowDimensions, View} from 'react-native'
import {preferenceService} from '@/core/container'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {useSetPasswordFirst} from '@/core/lock/hooks/useSetPasswordFirst'
import type {TextIn} from '@/i18n'
import {MethodCard} from '@/ui/components/MethodCard'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {HelpLink} from '../help/HelpLink'
import {openExtensionSync} from './openExtensionSync'

const ICONS = {
  seedPhrase: glyphIcon('sprout'),
  privateKey: glyphIcon('keyRound'),
  sync: glyphIcon('scanQrCode'),
  watch: glyphIcon('eye'),
}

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
  const {height} = useWindowDimensions()
  const {isNotNewUserProc, isFromEmptyAddress} = useRouteParams<'ImportMethods'>()
  const {shouldRedirectToSetPasswordBefore2024} = useSetPasswordFirst()
  const text = (name: TextIn<'page.nextComponent.importAddress'>) => t(`page.nextComponent.importAddress.${name}`)

  // A new user chooses the password after the secret has been entered.
  const {run: importSecret} = useAction(async (kind: keyof typeof SECRET_IMPORTS) => {
    const {screen, step} = SECRET_IMPORTS[kind]
    if (isNotNewUserProc && (await shouldRedirectToSetPasswordBefore2024({backScreen: screen}))) return
    naviPush(RootNames.StackAddress, {screen})
    if (!isNotNewUserProc) preferenceService.setReportActionTs(step)
  })

  return (
    <NormalScreenContainer2024 type="linear">
      <ScrollView contentContainerStyle={[styles.cards, !isNotNewUserProc && styles.lower]}>
        {isNotNewUserProc && <Label>{text('importTitle')}</Label>}
        <MethodCard title={text('seedPhrase')} Icon={ICONS.seedPhrase} onPress={() => importSecret('seedPhrase')} />
        <MethodCard title={text('privateKey')} Icon={ICONS.privateKey} onPress={() => importSecret('privateKey')} />
        {isFromEmptyAddress && (
          <MethodCard
            title={t('page.nextComponent.addAddress.syncFernoExtension')}
            Icon={ICONS.sync}
            onPress={openExtensionSync}
          />
        )}
        {isNotNewUserProc && (
          <>
            <Label>{text('watchOnlyTitle')}</Label>
            <MethodCard
              title={text('watch')}
              Icon={ICONS.watch}
              onPress={() => naviPush(RootNames.StackAddress, {screen: RootNames.ImportWatchAddress2024})}
            />
          </>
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

function Label({children}: {children: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text role="heading" style={styles.label}>
      {children}
    </Text>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  cards: {gap: 12, paddingHorizontal: 20, paddingBottom: 24},
  lower: {paddingTop: 34},
  label: {...roundedFont(16, '500', 20), marginTop: 12, marginLeft: 4, color: colors2024['neutral-foot']},
  tips: {paddingHorizontal: 20, paddingBottom: 67},
}))
