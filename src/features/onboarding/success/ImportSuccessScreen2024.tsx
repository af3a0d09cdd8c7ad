/*
 * Confirms that addresses were created or imported, shows them, and offers the way onwards.
 * `useImportSuccess` supplies the data, which `AddedAddresses` gets as a whole. Both ways out, the
 * sheet for further addresses and the button that finishes, first store the names. The held
 * secrets are cleared on finishing alone, because the sheet still reads them.
 */
import {useTranslation} from 'react-i18next'
import {Keyboard, View} from 'react-native'
import {contactService, preferenceService} from '@/core/container'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {secretHolder} from '@/core/keyring/secretHolder'
import {useShowImportMoreAddressPopup} from '@/features/importMore/useShowImportMoreAddressPopup'
import {Button} from '@/ui/components/Button'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AddedAddresses} from './AddedAddresses'
import {Celebration} from './Celebration'
import {useImportSuccess} from './useImportSuccess'

const RcIconMoreCC = glyphIcon('chevronRight')

/** The end of every way to new addresses. */
export function ImportSuccessScreen2024() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const navigation = useFernoAppNavigation()
  const {androidOnlyBottomOffset} = useSafeSizes()
  const success = useImportSuccess()
  const {added, isFirstCreate, isFirstImport, type, brandName, secret, keyringId} = success
  const {showImportMorePopup} = useShowImportMoreAddressPopup()

  // Translated by itself so that the count picks the plural form. The finished words are then set
  // into the heading's sentence.
  const wallets = t('page.importSuccess.addressCount', {count: added.length})

  // Stores the names as shown, since they cannot be edited on this screen. `nameOfAdded` has
  // already preferred an existing alias to a default, so an address called 'Savings' is written
  // back as 'Savings'.
  function leaveKeyboardAndNames() {
    Keyboard.dismiss()
    contactService.setAlias(added.map(({address, aliasName}) => ({address, alias: aliasName})))
  }

  // Clearing the secrets comes after everything that needs them. From then on `secret` should not
  // be looked up again, and the reset takes the person away from the button that does so.
  function finish() {
    leaveKeyboardAndNames()
    preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.ADD_NEW_ADDRESS_DONE)
    secretHolder.clear()
    resetNavigationTo(navigation, 'Home')
  }

  // On a first import a single address offers the sheet, while several get a hint in words. With
  // no address neither appears. The celebration comes last so that it is painted over the content;
  // its layer lets touches through to the buttons.
  return (
    <NormalScreenContainer2024 type="bg1">
      <View style={[styles.screen, {paddingBottom: 56 + androidOnlyBottomOffset}]}>
        <View style={styles.outcome}>
          <RcIconTickCC width={24} height={24} color={colors2024['green-default']} />
          <Text role="heading" style={styles.achieved}>
            {t(isFirstCreate ? 'page.importSuccess.created' : 'page.importSuccess.imported', {wallets})}
          </Text>
        </View>
        <AddedAddresses {...success} />
        {isFirstImport && added.length > 1 && <PlaceOfMore />}
        {isFirstImport && added.length === 1 && (
          <TouchableView
            style={styles.more}
            onPress={() => {
              leaveKeyboardAndNames()
              // The secret is looked up at the press, so the phrase itself is not held by the
              // rendered screen. What the holder returns is spread into the parameters of the
              // sheet.
              showImportMorePopup({type, brand: brandName, ...secretHolder.get(secret), keyringId})
            }}
          >
            <Text style={styles.moreText}>{t('page.importSuccess.importMore')}</Text>
            <RcIconMoreCC width={18} height={18} color={colors2024['brand-default']} />
          </TouchableView>
        )}
        <Button title={t('global.Done')} onPress={finish} />
      </View>
      <Celebration />
    </NormalScreenContainer2024>
  )
}

/** Where to look for the further addresses of several phrases. */
function PlaceOfMore() {
  // The hint quotes two labels through their own translation keys. It therefore changes with them
  // in each language, as long as those keys remain the ones in use.
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const more = t('page.home.services.more')
  const manage = t('page.addressDetail.manage-addresses-under-this-seed-phrase')
  return <Text style={styles.place}>{t('page.importSuccess.moreOfEach', {more, manage})}</Text>
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  screen: {flex: 1, gap: 20, paddingHorizontal: 20},
  outcome: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, paddingTop: 12},
  achieved: {...roundedFont(20, '800', 24), flexShrink: 1, color: colors2024['neutral-title-1']},
  place: {...roundedFont(15, '400', 20), textAlign: 'center', color: colors2024['neutral-body']},
  more: {flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 4, padding: 4},
  moreText: {...roundedFont(16, '700', 20), color: colors2024['brand-default']},
}))
