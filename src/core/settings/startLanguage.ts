import {isRecord} from '@/core/foundation/isRecord'
import type {JsonStore} from '@/core/foundation/storage/atomByMMKV'
import {DEFAULT_LANG, filterSupportedLang, type SupportedLang, SupportedLangs} from '@/i18n'
import {reportError} from '@/platform/crashReports'

export const LANGUAGE_KEY = '@AppLangSetting'
/** Of older versions: "en", "zh" or a language's code. */
const LEGACY_KEY = '@AppLang'

interface LanguageSetting {
  lang: string
  isRTL: false
}

interface Start {
  store: JsonStore
  /** The wallet was set up before this run. */
  hasWallet: boolean
  /** What the device prefers, best first. */
  locales: readonly string[]
}

/**
 * The language to start in. It is stored at once: the next start finds a wallet, and without a stored language would
 * take it for an old one, which spoke English.
 */
export function settleStartLanguage({store, hasWallet, locales}: Start): LanguageSetting {
  const stored = store.getItem<unknown>(LANGUAGE_KEY, null)
  const legacy = store.getItem<string | null>(LEGACY_KEY, null)
  const chosen = isRecord(stored) && typeof stored.lang === 'string' ? stored.lang : undefined
  const inherited = legacy ?? (hasWallet ? 'en' : null)
  const lang = chosen ?? (inherited === null ? filterOutBestLang(locales) : coerceLang(inherited))
  const setting: LanguageSetting = {lang, isRTL: false}
  try {
    if (chosen === undefined) store.setItem(LANGUAGE_KEY, setting)
    if (legacy !== null) store.removeItem(LEGACY_KEY)
  } catch (error) {
    // A full disk must not keep the wallet from starting.
    reportError(error)
  }
  return setting
}

function coerceLang(legacy: string): SupportedLang {
  return legacy === 'zh' ? 'zh-CN' : filterSupportedLang(legacy)
}

function filterOutBestLang(locales: readonly string[]): SupportedLang {
  return locales.map(closestLang).find(Boolean) ?? DEFAULT_LANG
}

/** The region does not count, but for Chinese, where it tells the script if the tag does not. */
function closestLang(locale: string): SupportedLang | undefined {
  if (/^zh-(Hant|TW|HK|MO)\b/i.test(locale)) return 'zh-Hant'
  const [language] = locale.toLowerCase().split('-')
  return SupportedLangs.find(({lang}) => lang.startsWith(`${language}-`))?.lang
}
