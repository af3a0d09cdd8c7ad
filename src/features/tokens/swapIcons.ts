import {glyphIcon} from '@/ui/icons/glyphIcon'
import {makeThemeIconFromCC} from '@/ui/icons/themeIcons'

/** The caret of every field that opens a picker. */
export const RcIconSwapBottomArrow = makeThemeIconFromCC(
  glyphIcon('chevronDown', {size: 16, strokeWidth: 2.5}),
  'neutral-foot',
)
