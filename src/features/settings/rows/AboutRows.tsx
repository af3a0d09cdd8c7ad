/*
 * Lists the version of the app, two links that lead out of it, and two legal texts. The version
 * row is a component of its own, so the state of an update check re-renders that row and not the
 * others. The link rows start their action and don't wait for it, while the legal rows call the
 * handlers of a shared hook.
 */
import {useTranslation} from 'react-i18next'
import {ActivityIndicator, View} from 'react-native'
import {APP_URLS, APP_VERSIONS} from '@/core/foundation/config/constants'
import {openExternalUrl} from '@/core/foundation/navigation/openExternalUrl'
import {reportError} from '@/platform/crashReports'
import {openUrl} from '@/platform/links'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {useShowUserAgreementLikeModal} from '@/ui/legal/useShowUserAgreementLikeModal'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {Block, RightText} from '../Block'
import {RcFeedback, RcFollowUs, RcInfo, RcPrivacyPolicy, RcTermsOfUse} from '../settingsIcons'
import {useUpgradeInfo} from '../useUpgradeInfo'

/**
 * A community link that can't be opened is reported and not shown to the person, as nothing on the
 * screen depends on it.
 */
export function AboutRows() {
  const {t} = useTranslation()
  const {viewTermsOfUse, viewPrivacyPolicy} = useShowUserAgreementLikeModal()
  return (
    <>
      <VersionRow />
      <Block.Item
        label={t('page.setting.feedback')}
        icon={RcFeedback}
        onPress={() => void openUrl(APP_URLS.COMMUNITY).catch(reportError)}
      />
      <Block.Item
        label={t('page.setting.followUs')}
        icon={RcFollowUs}
        onPress={() => void openExternalUrl(APP_URLS.TWITTER)}
      />
      <Block.Item label={t('page.setting.tou')} icon={RcTermsOfUse} onPress={viewTermsOfUse} />
      <Block.Item label={t('page.setting.policy')} icon={RcPrivacyPolicy} onPress={viewPrivacyPolicy} />
    </>
  )
}

/**
 * A press only starts the check. Its result isn't taken from the promise but arrives through the
 * state of `useUpgradeInfo`.
 */
function VersionRow() {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  // An empty `localVersion` falls back to the version from the constants, so the row still has a
  // number to show.
  const {localVersion, remoteVersion, isChecking, triggerCheckVersion} = useUpgradeInfo()
  // One above the other, or narrow phones would cut the label off.
  const version = (
    <View style={{alignItems: 'flex-end'}}>
      <RightText>{localVersion || APP_VERSIONS.fromJs}</RightText>
      {remoteVersion.couldUpgrade && (
        <Text
          maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
          style={{...roundedFont(13, '500', 16), color: colors2024['red-default']}}
        >
          {t('page.setting.newVersion')}
        </Text>
      )}
    </View>
  )
  // During a check the spinner replaces the whole version node, the note about a new version
  // included. It is hidden from screen readers.
  return (
    <Block.Item
      label={t('page.setting.currentVersion')}
      icon={RcInfo}
      rightTextNode={isChecking ? <ActivityIndicator aria-hidden color={colors2024['neutral-secondary']} /> : version}
      onPress={() => void triggerCheckVersion()}
    />
  )
}
