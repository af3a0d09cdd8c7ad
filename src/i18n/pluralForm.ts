import type {SupportedLang} from './languages'

export type PluralForm = 'one' | 'few' | 'many' | 'other'

const oneIsOne = (count: number): PluralForm => (count === 1 ? 'one' : 'other')
const always = (): PluralForm => 'other'

/** The plural rules of the Unicode language data. Phones' engines may lack them. */
const RULES: Record<SupportedLang, (count: number) => PluralForm> = {
  'en-US': oneIsOne,
  'de-DE': oneIsOne,
  'es-ES': oneIsOne,
  'pt-PT': oneIsOne,
  'tr-TR': oneIsOne,
  'fr-FR': count => (Math.abs(count) < 2 ? 'one' : 'other'),
  'ru-RU': russian,
  'zh-CN': always,
  'zh-Hant': always,
  'ko-KR': always,
  'ja-JP': always,
  'th-TH': always,
  'vi-VN': always,
  'id-ID': always,
}

export function pluralForm(lang: SupportedLang, count: number): PluralForm {
  return RULES[lang](count)
}

function russian(count: number): PluralForm {
  if (!Number.isInteger(count)) return 'other'
  const [last, lastTwo] = [Math.abs(count) % 10, Math.abs(count) % 100]
  if (last === 1 && lastTwo !== 11) return 'one'
  return last >= 2 && last <= 4 && (lastTwo < 12 || lastTwo > 14) ? 'few' : 'many'
}
