import type {FontFamilies} from './FontFamilies'

export type {FontFamilies} from './FontFamilies'

/** Awaited before the first text is drawn. A font that does not load leaves the system's own. */
export async function loadFonts(_families: FontFamilies): Promise<void> {}

/** Provides the letters of Chinese, Japanese, Korean and Thai, which the app's typeface lacks. */
export async function loadScriptFonts(_families: FontFamilies, _language: string): Promise<void> {}
