import {useAtom} from 'jotai'
import {useTranslation} from 'react-i18next'
import {messageOf} from '@/core/foundation/errors'
import {useAppLanguage} from '@/core/settings/appLanguage'
import {SupportedLangs, translateMessage} from '@/i18n'
import {useLanguageFonts} from '@/ui/theme/appFonts'
import {toast} from '@/ui/toast/toast'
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
  const {t} = useTranslation()
  const {currentLanguage, setCurrentLanguage} = useAppLanguage()
  const {currentLanguageModalVisible, setCurrentLanguageModalVisible} = useCurrentLanguageModalVisible()
  useLanguageFonts({showsAll: currentLanguageModalVisible})
  return (
    <ChoiceSheet
      visible={currentLanguageModalVisible}
      title={t('page.setting.currentLanguageTitle')}
      height={640}
      choices={SupportedLangs.map(({lang, label}) => ({title: label, value: lang}))}
      chosen={currentLanguage}
      onChoose={lang => void setCurrentLanguage(lang).catch(error => toast.error(translateMessage(messageOf(error))))}
      onClose={() => setCurrentLanguageModalVisible(false)}
    />
  )
}
