import {useAtomValue} from 'jotai'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {remoteVersionAtom} from '@/core/settings/version/upgradeState'
import {Text} from '@/ui/components/Text'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {MarkdownInWebView} from '../markdown/MarkdownInWebView'
import {FooterComponentForUpgrade} from './FooterComponentForUpgrade'

/** Offers the newer version with its release notes. */
export function TipUpgradeModalInner() {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {safeOffBottom} = useSafeSizes()
  const {version, changelog} = useAtomValue(remoteVersionAtom)
  return (
    <AutoLockView as="BottomSheetView" style={[styles.sheet, {paddingBottom: safeOffBottom}]}>
      <AppBottomSheetModalTitle title={t('page.setting.upgrade.title')} style={styles.title} />
      <Text style={styles.version}>{version}</Text>
      <View style={styles.notes}>
        {/* On a low screen the notes give way, and the button stays in view. */}
        <MarkdownInWebView markdown={changelog} minHeight={0} />
      </View>
      <FooterComponentForUpgrade />
    </AutoLockView>
  )
}

const getStyles = createGetStyles(colors => ({
  sheet: {flex: 1},
  title: {paddingTop: 8, marginBottom: 4},
  version: {marginBottom: 12, fontSize: 14, textAlign: 'center', color: colors['neutral-body']},
  notes: {flex: 1, paddingRight: 20},
}))
