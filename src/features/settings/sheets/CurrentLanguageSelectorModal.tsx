import {useAtom} from 'jotai'
import {useAppLanguage} from '@/core/settings/appLanguage'
import {SupportedLangs} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {ChoiceSheet} from './ChoiceSheet'
import {visibilityAtom} from './visibilityAtom'

const visibleAtom = visibilityAtom()

export function useCurrentLanguageModalVisible() {
  const {currentLanguage} = useAppLanguage()
  const [currentLanguageModalVisible, setCurrentLanguageModalVisible] = useAtom(visibleAtom)
  const currentLangLabel = SupportedLangs.find(({lang}) => lang === currentLanguage)?.label
  return {currentLangLabel, currentLanguageModalVisible, setCurrentLanguageModalVisible}
}

export function CurrentLanguageSelectorModal() {
  const {currentLanguage, setCurrentLanguage} = useAppLanguage()
  const {currentLanguageModalVisible, setCurrentLanguageModalVisible} = useCurrentLanguageModalVisible()
  return (
    <ChoiceSheet
      visible={currentLanguageModalVisible}
      title="Current Language"
      height={640}
      choices={SupportedLangs.map(({lang, label}) => ({title: label, value: lang}))}
      chosen={currentLanguage}
      onChoose={lang => void setCurrentLanguage(lang).catch(reportError)}
      onClose={() => setCurrentLanguageModalVisible(false)}
    />
  )
}
