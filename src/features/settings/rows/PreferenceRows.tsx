/*
 * Shows the rows for language, custom networks, theme and pending transactions, together with the
 * modals they open. The language and theme modals take no props: their hooks share the visibility,
 * so a row sets it and the modal reads it. The popup for clearing is different, as its visibility
 * is local state passed down as a prop.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {makeThemeOptions} from '@/ui/theme/makeThemeOptions'
import {SHOULD_SUPPORT_DARK_MODE} from '@/ui/theme/themeMode'
import {useAppTheme} from '@/ui/theme/useAppTheme'
import {Block} from '../Block'
import {RcAddCustomNetwork, RcClearPending, RcI18n, RcThemeMode} from '../settingsIcons'
import {ClearPendingPopup} from '../sheets/ClearPendingPopup'
import {CurrentLanguageSelectorModal, useCurrentLanguageModalVisible} from '../sheets/CurrentLanguageSelectorModal'
import {ThemeSelectorModal, useThemeSelectorModalVisible} from '../sheets/ThemeSelectorModal'

export function PreferenceRows() {
  const {t} = useTranslation()
  // The title beside the theme row is looked up by value among the translated options. If no
  // option matches `appTheme`, the row shows no text there.
  const {appTheme} = useAppTheme()
  const {currentLangLabel, setCurrentLanguageModalVisible} = useCurrentLanguageModalVisible()
  const {setThemeSelectorModalVisible} = useThemeSelectorModalVisible()
  const [isClearingPending, setIsClearingPending] = useState(false)
  // Serves both as `onClose` and as `onConfirm`, so on this side confirming does no more than hide
  // the popup.
  const closeClearPending = () => setIsClearingPending(false)
  return (
    <>
      <Block.Item
        label={t('page.setting.currentLanguage')}
        icon={RcI18n}
        rightTextNode={currentLangLabel}
        onPress={() => setCurrentLanguageModalVisible(true)}
      />
      <Block.Item label={t('page.setting.addCustomNetwork')} icon={RcAddCustomNetwork} onPress={openCustomNetworks} />
      <Block.Item
        label={t('page.setting.themeMode')}
        icon={RcThemeMode}
        rightTextNode={makeThemeOptions(t).find(({value}) => value === appTheme)?.title}
        visible={SHOULD_SUPPORT_DARK_MODE}
        onPress={() => setThemeSelectorModalVisible(true)}
      />
      <Block.Item
        label={t('page.setting.clearPending')}
        icon={RcClearPending}
        onPress={() => setIsClearingPending(true)}
      />
      <CurrentLanguageSelectorModal />
      <ThemeSelectorModal />
      <ClearPendingPopup visible={isClearingPending} onClose={closeClearPending} onConfirm={closeClearPending} />
    </>
  )
}

/**
 * It uses no hook or state, so it can stand outside the component. The push names the settings
 * stack first and the screen inside it second.
 */
function openCustomNetworks() {
  naviPush(RootNames.StackSettings, {screen: RootNames.CustomTestnet, params: {source: 'settings'}})
}
