import type {SupportedLang} from './languages'

/** One language's texts: groups in groups, down to a text under each key. */
export interface ResourceBundle {
  [key: string]: string | ResourceBundle
}

/** Reads the texts of a language when it is first chosen. The English ones are part of the start. */
export const BUNDLE_LOADERS: Record<Exclude<SupportedLang, 'en-US'>, () => Promise<ResourceBundle>> = {
  'zh-CN': async () => (await import('./locales/zh-CN')).zhCNResourceBundle,
  'zh-Hant': async () => (await import('./locales/zh-Hant')).zhHantResourceBundle,
  'ko-KR': async () => (await import('./locales/ko-KR')).koKRResourceBundle,
  'ja-JP': async () => (await import('./locales/ja-JP')).jaJPResourceBundle,
  'th-TH': async () => (await import('./locales/th-TH')).thTHResourceBundle,
  'ru-RU': async () => (await import('./locales/ru-RU')).ruRUResourceBundle,
  'vi-VN': async () => (await import('./locales/vi-VN')).viVNResourceBundle,
  'fr-FR': async () => (await import('./locales/fr-FR')).frFRResourceBundle,
  'es-ES': async () => (await import('./locales/es-ES')).esESResourceBundle,
  'de-DE': async () => (await import('./locales/de-DE')).deDEResourceBundle,
  'pt-PT': async () => (await import('./locales/pt-PT')).ptPTResourceBundle,
  'id-ID': async () => (await import('./locales/id-ID')).idIDResourceBundle,
  'tr-TR': async () => (await import('./locales/tr-TR')).trTRResourceBundle,
}
