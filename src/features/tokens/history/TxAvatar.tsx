/*
 * Draws a 32 by 32 picture for a transaction. A given image address wins; without one the category
 * selects a glyph from a map. Both variants have the same size and corner radius, so they can
 * stand in one list.
 */
import {View} from 'react-native'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

/**
 * Made once for the module, because a component type created during a render would be new each
 * time and React would remount the icon.
 */
const TransferIcon = glyphIcon('arrowLeftRight')
const ContractIcon = glyphIcon('fileText')
const ICONS = new Map([
  ['send', TransferIcon],
  ['receive', TransferIcon],
  ['cancel', glyphIcon('circleX')],
  ['approve', glyphIcon('keyRound')],
])

/** The logo of the project that a transaction went to, or else a drawing for its category. */
export function TxAvatar({src, cateId}: {src?: string; cateId: string | null}) {
  const {styles, colors} = useThemeStyles(getStyles)
  if (src) return <AssetAvatar logo={src} size={32} logoStyle={[styles.corners, styles.logo]} />
  // A category that the map lacks, such as 'mint', ends at ContractIcon.
  const Icon = ICONS.get(cateId ?? '') ?? ContractIcon
  return (
    <View style={[styles.box, styles.corners]}>
      <Icon width={18} height={18} color={colors['neutral-body']} />
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  corners: {borderRadius: 2},
  logo: {backgroundColor: 'transparent'},
  box: {width: 32, height: 32, alignItems: 'center', justifyContent: 'center', backgroundColor: colors['neutral-line']},
}))
