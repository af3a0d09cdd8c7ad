import type {SystemSymbol} from '@/platform/menu'
import {glyphIcon, type IconComponent} from '../icons/glyphIcon'

/** The icons of menu entries: our drawing, and its counterpart among the icons of iOS. */
export const menuIcons = {
  copy: {Icon: glyphIcon('copy'), symbol: 'doc.on.doc'},
  delete: {Icon: glyphIcon('trash'), symbol: 'trash'},
  edit: {Icon: glyphIcon('pencil'), symbol: 'pencil'},
  favorite: {Icon: glyphIcon('star'), symbol: 'star'},
  fold: {Icon: glyphIcon('chevronsDownUp'), symbol: 'rectangle.compress.vertical'},
  pin: {Icon: glyphIcon('pin'), symbol: 'pin'},
  unfavorite: {Icon: glyphIcon('starOff'), symbol: 'star.slash'},
  unfold: {Icon: glyphIcon('chevronsUpDown'), symbol: 'rectangle.expand.vertical'},
  unpin: {Icon: glyphIcon('pinOff'), symbol: 'pin.slash'},
} satisfies Record<string, {Icon: IconComponent; symbol: SystemSymbol}>
