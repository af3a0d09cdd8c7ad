import {createContext, type ReactNode, use} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {lightHaptic} from '@/platform/haptics'
import {Menu, type MenuEntry, type MenuProps} from '@/platform/menu'
import {TouchableView, type TouchableViewProps} from '../components/TouchableView'
import {cardColor} from '../theme/cardColor'
import {useTheme2024} from '../theme/useTheme2024'
import {menuIcons} from './menuIcons'

export interface MenuAction extends Pick<MenuEntry, 'key' | 'title' | 'destructive' | 'disabled' | 'action'> {
  icon?: keyof typeof menuIcons
}

interface ContextMenuViewProps {
  /** Without actions no menu opens. */
  menuConfig: {menuTitle?: string; menuActions: readonly MenuAction[]}
  triggerProps?: {action: MenuProps['opensOn']}
  style?: StyleProp<ViewStyle>
  /** Holds a `MenuTouchable`, at any depth. */
  children: ReactNode
}

const MenuAround = createContext<{opensOn: MenuProps['opensOn']; open: () => void} | null>(null)

/** Gives a row or a button a menu. A long press opens it, unless `triggerProps` says otherwise. */
export function ContextMenuView({menuConfig, triggerProps, style, children}: ContextMenuViewProps) {
  const {colors2024, isLight} = useTheme2024()
  const opensOn = triggerProps?.action ?? 'longPress'
  return (
    <Menu
      title={menuConfig.menuTitle}
      entries={menuConfig.menuActions.map(toEntry)}
      opensOn={opensOn}
      isDark={!isLight}
      colors={{
        background: cardColor({colors2024, isLight}),
        line: colors2024[isLight ? 'neutral-line' : 'neutral-bg-4'],
        title: colors2024['neutral-foot'],
        text: colors2024['neutral-title-1'],
        // The theme's red is too pale for text on white.
        destructive: isLight ? '#d70015' : colors2024['red-default'],
      }}
      style={style}
    >
      {open => <MenuAround value={{opensOn, open}}>{children}</MenuAround>}
    </Menu>
  )
}

function toEntry({icon, ...entry}: MenuAction): MenuEntry {
  if (!icon) return entry
  const {Icon, symbol} = menuIcons[icon]
  return {...entry, symbol, drawIcon: color => <Icon width={18} height={18} color={color} />}
}

const LONG_PRESS_MS = 200

/** Opens the menu around it, if there is one. It has to: a pressable view keeps its touches to itself. */
export function MenuTouchable(props: TouchableViewProps) {
  const menu = use(MenuAround)
  if (menu?.opensOn === 'press') return <TouchableView {...props} onPress={menu.open} />
  return (
    <TouchableView
      delayLongPress={LONG_PRESS_MS}
      {...props}
      onLongPress={event => {
        lightHaptic()
        props.onLongPress?.(event)
        menu?.open()
      }}
    />
  )
}
