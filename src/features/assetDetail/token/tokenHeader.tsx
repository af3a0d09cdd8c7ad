/*
 * Supplies the two parts of a token page's header: the title with its pin star, and the menu
 * behind the "more" button. Both take their actions from the shared asset menus and read the
 * present state from flags on the token, so they keep no state of their own and change only when a
 * new token is passed in.
 */
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {useAssetMenus, useBalanceMenuAction} from '@/features/tokens/useAssetMenus'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {AssetTitle} from '../parts/AssetTitle'
import {RightMore} from '../parts/RightMore'

const StarIcon = glyphIcon('star', {filled: true, size: 22})

/** The token's logo and symbol, and the star that pins it. */
export function TokenDetailHeaderArea({token, isRefreshing}: {token: TaggedToken; isRefreshing: boolean}) {
  const {colors2024} = useTheme2024()
  // `pin` brings both the action and its title. The title is used as the star's label, since
  // colour alone would tell a screen reader nothing.
  const pin = useAssetMenus().pinToken(token)
  const logo = <AssetAvatar logo={token.logo_url} chain={token.chain} size={35} chainSize={16} />
  return (
    <AssetTitle picture={logo} name={getTokenSymbol(token)} maxLength={15} isRefreshing={isRefreshing}>
      <TouchableView aria-label={pin.title} hitSlop={11} onPress={pin.action}>
        <StarIcon color={colors2024[token._isPined ? 'orange-default' : 'neutral-info']} />
      </TouchableView>
    </AssetTitle>
  )
}

export function TokenMenu({token}: {token: TaggedToken}) {
  const fold = useAssetMenus().foldToken(token)
  // The second argument is the token's present exclusion flag, passed along with the id, chain and
  // type that identify the asset.
  const balance = useBalanceMenuAction(
    {id: token._tokenId, chainid: token.chain, type: 'token'},
    token._isExcludeBalance,
  )
  return <RightMore actions={[fold, balance]} />
}
