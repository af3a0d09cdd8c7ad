/*
 * Gives a function that translates either a plain key or a key with values.
 */
import {useTranslation} from 'react-i18next'
import type {Translate} from '@/i18n'
import type {Words} from '../views/Line'

export function useWords(): (words: Words) => string {
  const t: Translate = useTranslation().t
  return words => (typeof words === 'string' ? t(words) : t(words.key, words.values))
}
