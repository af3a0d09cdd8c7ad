import type {SupportedLang} from './languages'

/** One language's texts: groups in groups, down to a text under each key. */
export interface ResourceBundle {
  [key: string]: string | ResourceBundle
}

/**
 * Reads the texts of a language when it is first chosen. A language that is not here shows English.
 */
export const BUNDLE_LOADERS: Partial<Record<SupportedLang, () => Promise<ResourceBundle>>> = {}
