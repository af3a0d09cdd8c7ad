import {loadAppFonts} from '@/ui/theme/appFonts'

/** Begins with the app's own start. The first screen waits for it. */
export const fontsLoaded = loadAppFonts()
