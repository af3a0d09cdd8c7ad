import type {MenuAction} from '@expo/ui/community/menu'
import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

/** The name of one of the icons that come with iOS. */
export type SystemSymbol = Extract<MenuAction['image'], string>

export interface MenuEntry {
  key: string
  title: string
  /** The menu of iOS takes no other pictures. */
  symbol?: SystemSymbol
  /** For the browser. */
  drawIcon?: (color: string) => ReactNode
  destructive?: boolean
  disabled?: boolean
  action: () => void
}

export interface MenuProps {
  /** Android's menu has no place for it. */
  title?: string
  /** Without any the menu does not open. */
  entries: readonly MenuEntry[]
  opensOn: 'press' | 'longPress'
  isDark: boolean
  /** For the browser. A phone's menu has the system's colours. */
  colors: Record<'background' | 'line' | 'title' | 'text' | 'destructive', string>
  style?: StyleProp<ViewStyle>
  /** Draws what the menu belongs to, which calls `open` on its gesture. */
  children: (open: () => void) => ReactNode
}
