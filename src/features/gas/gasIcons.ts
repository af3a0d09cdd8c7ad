/*
 * Ties three glyphs to fixed sizes, for use across the gas components.
 */
import {glyphIcon} from '@/ui/icons/glyphIcon'

export const GasIcon = glyphIcon('fuel', {size: 18})
export const GasAccountIcon = glyphIcon('circleDollarSign', {size: 18})
export const ArrowDown = glyphIcon('chevronDown', {size: 14, strokeWidth: 3})
