import type {SystemSymbol} from '@/platform/menu'
import {glyphIcon, type IconComponent} from '../icons/glyphIcon'

/** The icons of menu entries: our drawing, and its counterpart among the icons of iOS. */
export const menuIcons = {
  clear: {Icon: glyphIcon('circleX'), symbol: 'xmark.circle'},
  contentMode: {Icon: glyphIcon('monitor'), symbol: 'desktopcomputer'},
  copy: {Icon: glyphIcon('copy'), symbol: 'doc.on.doc'},
  delete: {Icon: glyphIcon('trash'), symbol: 'trash'},
  disconnect: {Icon: glyphIcon('unplug'), symbol: 'bolt.slash'},
  edit: {Icon: glyphIcon('pencil'), symbol: 'pencil'},
  excludeBalance: {Icon: glyphIcon('circleMinus'), symbol: 'minus.circle'},
  favorite: {Icon: glyphIcon('star'), symbol: 'star'},
  favoriteFilled: {Icon: glyphIcon('star', {filled: true}), symbol: 'star.fill'},
  fold: {Icon: glyphIcon('chevronsDownUp'), symbol: 'rectangle.compress.vertical'},
  includeBalance: {Icon: glyphIcon('circlePlus'), symbol: 'plus.circle'},
  pin: {Icon: glyphIcon('pin'), symbol: 'pin'},
  unfavorite: {Icon: glyphIcon('starOff'), symbol: 'star.slash'},
  unfold: {Icon: glyphIcon('chevronsUpDown'), symbol: 'rectangle.expand.vertical'},
  unpin: {Icon: glyphIcon('pinOff'), symbol: 'pin.slash'},
} satisfies Record<string, {Icon: IconComponent; symbol: SystemSymbol}>
