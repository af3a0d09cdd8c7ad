import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {reportError} from '@/platform/crashReports'
import {type FontFamilies, loadFonts, loadScriptFonts} from '@/platform/fonts'
import {OTHER_SCRIPTS} from '@/platform/fonts/otherScripts'
import {FontNames} from './FontNames'

const FAMILIES: FontFamilies = {
  regular: FontNames.sf_pro_rounded_regular,
  medium: FontNames.sf_pro_rounded_medium,
  bold: FontNames.sf_pro_rounded_bold,
  heavy: FontNames.sf_pro_rounded_heavy,
  system: FontNames.sf_pro,
}

/** Awaited behind the splash screen, so that no text jumps when its font arrives. */
export function loadAppFonts(): Promise<void> {
  return loadFonts(FAMILIES)
}

/** Provides the letters of the current language or, with `showsAll`, of every language. */
export function useLanguageFonts({showsAll = false} = {}) {
  const {language} = useTranslation().i18n
  useEffect(() => {
    if (showsAll || OTHER_SCRIPTS.some(code => code === language))
      loadScriptFonts(FAMILIES, language).catch(reportError)
  }, [showsAll, language])
}
