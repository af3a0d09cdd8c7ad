/*
 * Ends the classic import with a banner, a name field for each added address and a button to
 * finish. The addresses come from `useImportSuccess`; edits collect in `names` and are stored
 * together when the person finishes. An open keyboard hides the banner and the way to further
 * addresses, which leaves the space to the fields. Finishing stores names, closes the keyboard,
 * clears the held secrets and resets the navigation, in that order.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard, ScrollView, useWindowDimensions, View} from 'react-native'
import {contactService} from '@/core/container'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {secretHolder} from '@/core/keyring/secretHolder'
import {FooterButton} from '@/ui/classic/FooterButton'
import {RootScreenContainer} from '@/ui/classic/RootScreenContainer'
import {AboveKeyboard} from '@/ui/components/AboveKeyboard'
import {Text} from '@/ui/components/Text'
import {SilentTouchableView, TouchableView} from '@/ui/components/TouchableView'
import {useKeyboardShown} from '@/ui/hooks/useKeyboardShown'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {GnosisSupportChainList} from '@/ui/import/GnosisSupportChainList'
import {useFocusedFieldInView} from '@/ui/layout/useFocusedFieldInView'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {AddressInput} from './AddressInput'
import {useImportSuccess} from './useImportSuccess'

const RcIconMoreCC = glyphIcon('chevronRight')

/** The classic end of an import, where the addresses can be named. */
export function ImportSuccessScreen() {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  // The banner takes 40% of the window up to `BAND`, less the header. A window of 900 gives
  // min(320, 360) - 56 = 264, one of 600 gives 240 - 56 = 184.
  const {height: windowHeight} = useWindowDimensions()
  // Above a keyboard there is room for the names only.
  const isLow = useKeyboardShown()
  const focusedFieldInView = useFocusedFieldInView()
  const navigation = useFernoAppNavigation()
  const {added, isFirstImport, supportChainList = [], type, brandName, secret, keyringId} = useImportSuccess()
  // Holds edited names only, by address. An address that is missing here keeps its `aliasName`.
  const [names, setNames] = useState<Record<string, string>>({})

  function finish() {
    // `??` keeps a name that was cleared to an empty string, where `||` would bring the old one
    // back. This also covers text that was typed but never submitted in its field.
    contactService.setAlias(added.map(({address, aliasName}) => ({address, alias: names[address] ?? aliasName})))
    Keyboard.dismiss()
    // Must wait until the person finishes: the way to further addresses hands on `secret`, which
    // refers to what the holder keeps.
    secretHolder.clear()
    resetNavigationTo(navigation, 'Home')
  }

  // Taps count as handled by the buttons inside the list even while the keyboard is open, so
  // copying or clearing works at the first tap. A tap between the fields reaches the touchable
  // around them and closes the keyboard.
  return (
    <RootScreenContainer hideBottomBar style={styles.screen}>
      {!isLow && (
        <View style={[styles.banner, {height: Math.min(BAND, windowHeight * 0.4) - HEADER}]}>
          <RcIconTickCC width={96} height={96} color={colors['neutral-title-2']} />
          <Text role="heading" style={styles.title}>
            {t('screens.addressStackTitle.ImportSuccess')}
          </Text>
        </View>
      )}
      <AboveKeyboard style={styles.lower}>
        <ScrollView {...focusedFieldInView} keyboardShouldPersistTaps="handled">
          <SilentTouchableView viewStyle={styles.list} onPress={Keyboard.dismiss}>
            {added.map(({address, aliasName}) => (
              <AddressInput
                key={address}
                address={address}
                aliasName={aliasName}
                onChange={name => setNames(known => ({...known, [address]: name}))}
              />
            ))}
            {supportChainList.length > 0 && <GnosisSupportChainList isClassic data={supportChainList} />}
          </SilentTouchableView>
        </ScrollView>
        {isFirstImport && !isLow && (
          <TouchableView
            style={styles.more}
            onPress={() =>
              navigate(RootNames.StackAddress, {
                screen: RootNames.ImportMoreAddress,
                params: {type, brand: brandName, secret, keyringId},
              })
            }
          >
            <Text style={styles.moreText}>{t('page.importSuccess.importMoreWallets')}</Text>
            <RcIconMoreCC width={16} height={16} color={colors['blue-default']} />
          </TouchableView>
        )}
        <FooterButton title={t('global.Done')} onPress={finish} />
      </AboveKeyboard>
    </RootScreenContainer>
  )
}

/** Of the band, with the header in it. On small phones it leaves the room to the names. */
const BAND = 320
const HEADER = 56

/**
 * The banner has no background of its own and shows the blue of `screen`. `lower` fills the rest
 * and covers that blue, so it needs both its flex and its colour.
 */
const getStyles = createGetStyles(colors => ({
  screen: {backgroundColor: colors['blue-default']},
  banner: {alignItems: 'center', justifyContent: 'center', gap: 16},
  title: {fontSize: 24, lineHeight: 28, fontWeight: '700', color: colors['neutral-title-2']},
  lower: {flex: 1, backgroundColor: colors['neutral-bg-1']},
  list: {gap: 16, padding: 20},
  more: {flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 4, padding: 12},
  moreText: {fontSize: 15, lineHeight: 20, color: colors['blue-default']},
}))
