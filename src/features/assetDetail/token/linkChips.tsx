/*
 * Provides the small pressable chips that lead from a token's details to a website or to another
 * token. DomainUrlLink and TokenLink each prepare a picture, a name, an arrow and a press handler,
 * and leave the drawing to Chip. The arrow tells the two apart: outward for a page opened outside,
 * to the right for a screen in the app.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {isWebPage} from '@/core/browser/links/dappLinks'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {openExternalUrl} from '@/core/foundation/navigation/openExternalUrl'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {pushTokenDetail} from '../parts/openTokenDetail'

const OutwardArrow = glyphIcon('arrowUpRight', {size: 12, strokeWidth: 3})
const RightArrow = glyphIcon('chevronRight', {size: 13, strokeWidth: 3})

/**
 * A list of records with these names can be passed on as it is. Records that name the address
 * differently must be mapped first, as IssuerAndListSite does for exchanges.
 */
export interface SiteLink {
  url: string
  name: string
  logo_url?: string
}

/** The address comes from the remote API. Anything but a web page could start another app, so it does not open. */
export function DomainUrlLink({url, name, logo_url}: SiteLink) {
  const logo = logo_url ? <AssetAvatar logo={logo_url} size={16} /> : null
  // Without a web page the handler is undefined, which also makes Chip leave out the arrow, so the
  // chip doesn't look as if it led somewhere.
  const open = isWebPage(url) ? () => void openExternalUrl(url) : undefined
  // The `||` also skips empty strings: an empty name gives way to the address, and if that is
  // empty too, the chip shows '-'.
  return <Chip picture={logo} name={name || url || '-'} Arrow={OutwardArrow} onPress={open} />
}

/**
 * Unlike a site, a token has its handler in each case, and its logo carries a small chain mark.
 * The symbol is limited to 10 characters to keep the chip short.
 */
export function TokenLink({token}: {token: TokenItem}) {
  const logo = <AssetAvatar logo={token.logo_url} chain={token.chain} size={18} chainSize={8} />
  const name = ellipsisOverflowedText(getTokenSymbol(token), 10)
  return <Chip picture={logo} name={name} Arrow={RightArrow} onPress={() => pushTokenDetail(token)} />
}

interface ChipProps {
  picture: ReactNode
  name: string
  Arrow: IconComponent
  onPress?: () => void
}

/**
 * The picture is hidden from screen readers, since the name beside it says the same. The name is
 * isolated in its direction so that right-to-left text in it doesn't reorder what stands around
 * it.
 */
function Chip({picture, name, Arrow, onPress}: ChipProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <TouchableView hitSlop={4} onPress={onPress} style={styles.chip}>
      {picture && <View aria-hidden>{picture}</View>}
      <Text numberOfLines={1} style={styles.name}>
        {isolateDirection(name)}
      </Text>
      {onPress && <Arrow color={colors2024['neutral-foot']} style={styles.arrow} />}
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  chip: {
    minHeight: 36,
    flexDirection: 'row',
    flexShrink: 1,
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: colors2024['neutral-bg-1'],
  },
  name: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['neutral-title-1']},
  arrow: {flexShrink: 0},
}))
