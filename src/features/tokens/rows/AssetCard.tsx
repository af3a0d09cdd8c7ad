import type {ReactNode} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {TouchableView} from '@/ui/components/TouchableView'
import {ContextMenuView, type MenuAction, MenuTouchable} from '@/ui/menus/ContextMenuView'

/** What the rows of tokens, projects and NFTs all take. */
export interface AssetRowProps {
  style?: StyleProp<ViewStyle>
  logoSize?: number
  /** Offered on a long press. */
  menuActions?: readonly MenuAction[]
  disableMenu?: boolean
  hideFoldTag?: boolean
  /** Stands out wherever the name holds it. */
  filterText?: string
}

interface AssetCardProps extends Pick<AssetRowProps, 'style' | 'menuActions' | 'disableMenu'> {
  onPress?: () => void
  /** A button that lies over the card. Inside the card a screen reader could not reach it. */
  accessory?: ReactNode
  children: ReactNode
}

const PRESSED_OPACITY = 0.6

/** The pressable body of an asset's row, with its menu. */
export function AssetCard({menuActions, disableMenu, accessory, ...card}: AssetCardProps) {
  if (disableMenu || !menuActions) {
    return (
      <View>
        <TouchableView pressOpacity={PRESSED_OPACITY} {...card} />
        {accessory}
      </View>
    )
  }
  return (
    <ContextMenuView menuConfig={{menuActions}}>
      <MenuTouchable pressOpacity={PRESSED_OPACITY} {...card} />
      {accessory}
    </ContextMenuView>
  )
}
