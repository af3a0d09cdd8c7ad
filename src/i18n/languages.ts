/**
 * Lists the languages that the app offers and settles on one of them for any code. The codes in
 * this table are the source of the type, of the entries for the picker and of the check on a code.
 * A new code does not compile until it has a label, and its position here is its position in the
 * picker.
 */
export const SupportedLang = {
  'en-US': 'en-US',
  'zh-CN': 'zh-CN',
  'zh-Hant': 'zh-Hant',
  'ko-KR': 'ko-KR',
  'ja-JP': 'ja-JP',
  'th-TH': 'th-TH',
  'ru-RU': 'ru-RU',
  'vi-VN': 'vi-VN',
  'fr-FR': 'fr-FR',
  'es-ES': 'es-ES',
  'de-DE': 'de-DE',
  'pt-PT': 'pt-PT',
  'id-ID': 'id-ID',
  'tr-TR': 'tr-TR',
} as const

/**
 * Shares its name with the table, so one import brings both the value and the type.
 */
export type SupportedLang = keyof typeof SupportedLang

/**
 * With satisfies the type stays the literal code. A comparison with it can then rule English out,
 * which the lookup among the loaders of the other languages relies on.
 */
export const DEFAULT_LANG = 'en-US' satisfies SupportedLang

/** Each language's name in that language. */
const LABELS: Record<SupportedLang, string> = {
  'en-US': 'English',
  'zh-CN': '简体中文',
  'zh-Hant': '繁體中文（香港）',
  'ko-KR': '한국어',
  'ja-JP': '日本語',
  'th-TH': 'ภาษาไทย',
  'ru-RU': 'Русский',
  'vi-VN': 'Tiếng Việt',
  'fr-FR': 'Français',
  'es-ES': 'Español',
  'de-DE': 'Deutsch',
  'pt-PT': 'Português',
  'id-ID': 'Bahasa Indonesia',
  'tr-TR': 'Türkçe',
}

/** What the language picker offers. */
export const SupportedLangs = Object.values(SupportedLang).map(lang => ({lang, label: LABELS[lang], isRTL: false}))

/**
 * Compares whole codes, case included: pt gives en-US although pt-PT is offered. An empty or
 * unknown code gives English too, so the result can always be used as a key.
 */
export function filterSupportedLang(code: string): SupportedLang {
  return Object.values(SupportedLang).find(lang => lang === code) ?? DEFAULT_LANG
}
