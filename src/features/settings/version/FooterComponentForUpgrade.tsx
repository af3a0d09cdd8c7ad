import {useAtomValue} from 'jotai'
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {openInAppBrowser} from '@/core/browser/links/openInAppBrowser'
import {APP_URLS} from '@/core/foundation/config/constants'
import {openExternalUrl} from '@/core/foundation/navigation/openExternalUrl'
import type {RemoteVersionInfo} from '@/core/settings/version/getUpgradeInfo'
import {DownloadStage, useDownloadLatestApk} from '@/core/settings/version/latestApk'
import {remoteVersionAtom} from '@/core/settings/version/upgradeState'
import {t as translateNow} from '@/i18n'
import {osName} from '@/platform/os'
import {Button, type ButtonProps} from '@/ui/classic/Button'
import {toast} from '@/ui/classic/toast'

const BUSY: ButtonProps = {disabled: true, loading: true, showTitleOnLoading: true}

export function FooterComponentForUpgrade({style}: {style?: StyleProp<ViewStyle>}) {
  const {t} = useTranslation()
  const remoteVersion = useAtomValue(remoteVersionAtom)
  const {downloadStage, progressPercentText, resetProgress} = useDownloadLatestApk()
  const buttons: Record<typeof downloadStage, ButtonProps> = {
    [DownloadStage.none]: {title: t('page.setting.upgrade.update'), onPress: () => void openUpdatePage(remoteVersion)},
    [DownloadStage.connecting]: {...BUSY, title: t('page.setting.upgrade.connecting')},
    [DownloadStage.downloading]: {
      ...BUSY,
      title: t('page.setting.upgrade.downloading', {percent: progressPercentText}),
    },
    [DownloadStage.downloaded]: {
      type: 'success',
      title: t('page.setting.upgrade.install'),
      onPress: () => setTimeout(resetProgress, 200),
    },
  }
  return (
    <View style={[styles.footer, style]}>
      <Button {...buttons[downloadStage]} />
    </View>
  )
}

async function openUpdatePage({downloadUrl, externalUrlToOpen}: RemoteVersionInfo) {
  if (osName() === 'ios') return openExternalUrl(downloadUrl || APP_URLS.STORE_URL)
  if (externalUrlToOpen) return openExternalUrl(externalUrlToOpen)
  return openInAppBrowser(APP_URLS.DOWNLOAD_PAGE).catch(() => {
    toast.info(translateNow('page.setting.upgrade.linkFailed'))
    return openExternalUrl(APP_URLS.DOWNLOAD_PAGE)
  })
}

const styles = StyleSheet.create({footer: {height: 100, justifyContent: 'center', paddingHorizontal: 20}})
