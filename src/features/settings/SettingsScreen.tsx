/*
 * Puts the settings page together: a scrolling list of row blocks that ends in the logo, with the
 * sheets mounted beside it. What the rows do is left to their own components, and this code sets
 * only their order and grouping. One build flag, NEED_DEVSETTINGBLOCKS, adds both the developers'
 * blocks and the sheet that resets the password and keyrings.
 */
import {useTranslation} from 'react-i18next'
import {ScrollView, View} from 'react-native'
import {NEED_DEVSETTINGBLOCKS} from '@/core/foundation/config/buildFlags'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {ManagePasswordSheetModal} from '@/features/lock/ManagePasswordSheetModal'
import {ResetPasswordAndKeyringsSheetModal} from '@/features/lock/ResetPasswordAndKeyringsSheetModal'
import {RootScreenContainer} from '@/ui/classic/RootScreenContainer'
import {AppLogo} from '@/ui/icons/AppLogo'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {ScreenSpecificStatusBar} from '@/ui/statusBar/ScreenSpecificStatusBar'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {makeTxPageBackgroundColors} from '@/ui/theme/makeTxPageBackgroundColors'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {Block} from './Block'
import {DevSettingsBlocks} from './developer/DevSettingsBlocks'
import {SheetWebViewTester} from './developer/webView/SheetWebViewTester'
import {AboutRows} from './rows/AboutRows'
import {DataRows} from './rows/DataRows'
import {LockRows} from './rows/LockRows'
import {PreferenceRows} from './rows/PreferenceRows'

const PASSWORD_SHEET_HEIGHT = 422

export function SettingsScreen() {
  const {styles} = useTheme2024({getStyle})
  // Added to the list's own 12 of bottom padding: an inset of 34 gives 46, so the logo can scroll
  // clear of the screen's lower edge.
  const {safeOffBottom} = useSafeSizes()
  // The sheets stand outside the ScrollView, so they do not move with the list. They are given no
  // visibility here and must take it from elsewhere.
  return (
    <RootScreenContainer fitStatuBar hideBottomBar style={styles.screen}>
      <ScreenSpecificStatusBar screenName={RootNames.Settings} />
      <ScrollView contentContainerStyle={[styles.content, {paddingBottom: 12 + safeOffBottom}]}>
        <SettingsBlocks />
        {NEED_DEVSETTINGBLOCKS && <DevSettingsBlocks />}
        <View style={styles.footer}>
          <AppLogo size={28} />
        </View>
      </ScrollView>
      <ManagePasswordSheetModal height={PASSWORD_SHEET_HEIGHT} />
      {NEED_DEVSETTINGBLOCKS && <ResetPasswordAndKeyringsSheetModal height={PASSWORD_SHEET_HEIGHT} />}
      <SheetWebViewTester />
    </RootScreenContainer>
  )
}

function SettingsBlocks() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // The last block has no label, but Block still keeps the label's space, so its card does not
  // touch the one above.
  return (
    <>
      <Block label={t('page.setting.screenTitle')}>
        <LockRows />
        <PreferenceRows />
      </Block>
      <Block label={t('page.setting.aboutUs')} style={styles.laterBlock}>
        <AboutRows />
      </Block>
      <Block>
        <DataRows />
      </Block>
    </>
  )
}

const getStyle = createGetStyles2024(theme => ({
  screen: {backgroundColor: makeTxPageBackgroundColors(theme)},
  content: {paddingTop: 12, paddingHorizontal: 20},
  laterBlock: {marginTop: 16},
  footer: {height: 50, alignItems: 'center', justifyContent: 'flex-end'},
}))
