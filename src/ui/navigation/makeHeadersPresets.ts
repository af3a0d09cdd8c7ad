/*
 * Builds sets of header options from whichever palettes the caller passes. Both are optional:
 * without them the layout options still hold and the colours taken from them are undefined.
 * useStackScreenConfig relies on that, calling it once at module load for onlyTitle and adding the
 * colours itself.
 */
import {headerEdges} from '@/platform/headerEdges'
import {DEFAULT_NAVBAR_FONT_SIZE} from '../layout/layouts'
import {roundedFace} from '../theme/fontFaces'
import type {ThemePalette} from '../theme/ThemeColors'
import type {ThemePalette2024} from '../theme/ThemeColors2024'

const navigationBarHeaderTitle = {fontWeight: '500', fontSize: DEFAULT_NAVBAR_FONT_SIZE} as const

/** Header options that stacks and screens choose from. */
export function makeHeadersPresets({colors, colors2024}: {colors?: ThemePalette; colors2024?: ThemePalette2024} = {}) {
  const title = colors?.['neutral-title-1']
  // The weight 700 goes into the face's name, so no fontWeight stands beside it. The colour comes
  // from colors in both 2024 presets, so withBgCard1_2024 needs both palettes.
  const roundedTitle = {fontFamily: roundedFace('700'), fontSize: DEFAULT_NAVBAR_FONT_SIZE, color: title}
  return {
    navigationBarHeaderTitle,
    onlyTitle: {
      ...headerEdges,
      headerTitleAlign: 'center' as const,
      headerStyle: {backgroundColor: 'transparent'},
      headerTransparent: true,
      headerBackVisible: false,
      headerTitleStyle: {...navigationBarHeaderTitle},
    },
    withBgCard2: {
      headerStyle: {backgroundColor: colors?.['neutral-card2']},
      headerTitleStyle: {...navigationBarHeaderTitle, color: title},
      headerTintColor: title,
    },
    withBgCard1_2024: {
      headerStyle: {backgroundColor: colors2024?.['neutral-bg-1']},
      headerTitleStyle: roundedTitle,
      headerTintColor: title,
    },
    withBgCard2_2024: {
      headerStyle: {backgroundColor: colors?.['neutral-card2']},
      headerTitleStyle: roundedTitle,
      headerTintColor: title,
    },
  }
}
