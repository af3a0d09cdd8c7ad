/*
 * Builds the shared border and background of approval cards from the theme's colours, and the red
 * variant for risky ones.
 */
import {cardColor} from '@/ui/theme/cardColor'
import type {ThemePalette2024} from '@/ui/theme/ThemeColors2024'

/** Of every card and row that shows approvals. */
export const cardLook = (colors: ThemePalette2024, isLight: boolean) => ({
  borderRadius: 16,
  borderWidth: 1,
  borderColor: colors['neutral-line'],
  backgroundColor: cardColor({colors2024: colors, isLight}),
})

/**
 * Holds just the two colours that differ, so it has to come after `cardLook` in a style array to
 * take effect.
 */
export const riskyLook = (colors: ThemePalette2024) => ({
  borderColor: colors['red-light-2'],
  backgroundColor: colors['red-light-1'],
})
