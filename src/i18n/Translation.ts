import type {en} from './locales/en'

/**
 * One language's texts: exactly the keys of the English ones, and one more. The bare `addressCount` serves the numbers
 * that have neither of its two plural forms, such as 3 in Russian.
 */
export type Translation = typeof en & {page: {importSuccess: {addressCount: string}}}
