import {useAtom} from 'jotai'
import {useEffect, useState} from 'react'
import {IS_BOOTED_USER} from '@/core/foundation/storage/appStorage'
import {appJsonStore, atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import {changeLanguage, filterSupportedLang, i18n} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {device} from '@/platform/device'
import {LANGUAGE_KEY, settleStartLanguage} from './startLanguage'

const languageAtom = atomByMMKV(
  LANGUAGE_KEY,
  settleStartLanguage({store: appJsonStore, hasWallet: IS_BOOTED_USER, locales: device.locales}),
)

export function useAppLanguage() {
  const [setting, saveSetting] = useAtom(languageAtom)

  /** Stores the choice once its texts are shown. Rejects when they cannot be loaded. */
  async function setCurrentLanguage(code: string) {
    const lang = filterSupportedLang(code)
    await changeLanguage(lang)
    // A later choice may have overtaken this one.
    if (i18n.language === lang) saveSetting({lang, isRTL: false})
  }

  return {currentLanguage: filterSupportedLang(setting.lang), setCurrentLanguage}
}

/**
 * Shows the app in the stored language. One component at its top calls this, and draws no text until
 * `isLanguageSettled`. A language that cannot be loaded leaves English.
 */
export function useTriggerI18nChangeOnAppTop() {
  const {currentLanguage} = useAppLanguage()
  const [isLanguageSettled, setIsLanguageSettled] = useState(i18n.language === currentLanguage)
  useEffect(() => {
    const settle = () => setIsLanguageSettled(true)
    if (i18n.language === currentLanguage) settle()
    else void changeLanguage(currentLanguage).catch(reportError).then(settle)
  }, [currentLanguage])
  return {isLanguageSettled}
}
