import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import type {ChangedToken} from '@/core/history/tokenChanges'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {AssetPicture, AssetStack, Badge, KindPicture, PICTURE_SIZE} from './rows/pictures'

interface HistoryItemIconProps {
  type: HistoryItemCate
  /** For a swap or a bridge, what was paid and what came for it. */
  token?: ChangedToken | [from?: ChangedToken, to?: ChangedToken]
  isNft?: boolean
  isInDetail?: boolean
  /** Only for a transaction that shows no asset. */
  style?: StyleProp<ViewStyle>
}

/** The kinds that show one asset, each with its badge. */
const BADGES: Partial<Record<HistoryItemCate, IconComponent | null>> = {
  approve: glyphIcon('keyRound'),
  revoke: glyphIcon('shieldOff'),
  send: glyphIcon('arrowUpRight'),
  receive: glyphIcon('arrowDownLeft'),
  gas_deposit: null,
  gas_received: null,
  gas_withdraw: null,
}

/** The asset of a transaction, with a sign of what was done with it. */
export function HistoryItemIcon({type, token, isNft, isInDetail, style}: HistoryItemIconProps) {
  const tokens = [token].flat()
  if (type === 'swap' || type === 'bridge') return <AssetStack assets={tokens.map(token => ({token}))} layout="swap" />
  const Icon = BADGES[type]
  if (Icon === undefined)
    return <KindPicture kind={type === 'contract' || type === 'cancel' ? type : 'other'} style={style} />

  const size = isInDetail ? 58 : PICTURE_SIZE
  return (
    <View style={{width: size, height: size}}>
      <AssetPicture token={tokens[0]} isNft={isNft} size={size} />
      {Icon && <Badge Icon={Icon} size={isInDetail ? 24 : 20} style={styles.badge} />}
    </View>
  )
}

const styles = StyleSheet.create({badge: {right: -4, bottom: -4}})
