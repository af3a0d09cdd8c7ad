import {useAtom} from 'jotai'
import {useTranslation} from 'react-i18next'
import {makeThemeOptions} from '@/ui/theme/makeThemeOptions'
import {useAppTheme} from '@/ui/theme/useAppTheme'
import {ChoiceSheet} from './ChoiceSheet'
import {visibilityAtom} from './visibilityAtom'

const visibleAtom = visibilityAtom()

export function useThemeSelectorModalVisible() {
  const [themeSelectorModalVisible, setThemeSelectorModalVisible] = useAtom(visibleAtom)
  return {themeSelectorModalVisible, setThemeSelectorModalVisible}
}

export function ThemeSelectorModal() {
  const {t} = useTranslation()
  const {appTheme, toggleThemeMode} = useAppTheme()
  const {themeSelectorModalVisible, setThemeSelectorModalVisible} = useThemeSelectorModalVisible()
  return (
    <ChoiceSheet
      visible={themeSelectorModalVisible}
      title={t('page.settingModal.themeMode.title')}
      choices={makeThemeOptions(t)}
      chosen={appTheme}
      onChoose={toggleThemeMode}
      onClose={() => setThemeSelectorModalVisible(false)}
    />
  )
}
