/*
 * Shows pinned tokens as chips: a tap opens a token's detail, a long press its menu. Two sources
 * meet in usePinnedTokens: usePinTokens delivers the token data, and the user's settings hold the
 * queue of pins. The settings have the last word over data fetched earlier, so a chip needs an
 * entry in both.
 */
import {useTranslation} from 'react-i18next'
import {ScrollView, View} from 'react-native'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {usePinTokens} from '@/core/portfolio/display/usePinTokens'
import {useUserTokenSettings} from '@/core/portfolio/display/useUserTokenSettings'
import {ensureAbstractPortfolioToken} from '@/core/portfolio/tokens/walletTokens'
import {DetailSection} from '@/features/tokens/DetailSection'
import {useAssetMenus} from '@/features/tokens/useAssetMenus'
import {reportError} from '@/platform/crashReports'
import {Text} from '@/ui/components/Text'
import {ContextMenuView, MenuTouchable} from '@/ui/menus/ContextMenuView'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {openTokenDetail} from '../parts/openTokenDetail'

/** The person's favourite tokens. A long press on one offers to remove it. */
export function PinedTokenList() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const tokens = usePinnedTokens()
  // Leaves out the title as well as the chips, so no heading stands over an empty space.
  if (!tokens.length) return null
  return (
    <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
      <DetailSection title={t('page.search.header.favoriteTitle')}>
        <View style={styles.chips}>
          {tokens.map(token => (
            <PinnedChip key={`${token.chain}-${token.id}`} token={token} />
          ))}
        </View>
      </DetailSection>
    </ScrollView>
  )
}

/** Read anew whenever the screen comes to the front. A token that was unpinned goes at once, without a request. */
function usePinnedTokens(): TokenItem[] {
  const {data, handleFetchTokens} = usePinTokens()
  const {pinedQueue} = useUserTokenSettings().userTokenSettings
  // A failed fetch is reported and not shown here; the chips go on reflecting what `data` holds.
  useWhileInFront(() => handleFetchTokens().catch(reportError))
  // Chain and id must both match, since the same id can occur on two chains: with a pin for id "a"
  // on chain "x", a token "a" on chain "y" is dropped. The filter can only take away, so a newly
  // pinned token appears once `data` contains it. The order is that of `data`, not of the queue.
  return data.filter(({id, chain}) => pinedQueue.some(pin => pin.chainId === chain && pin.tokenId === id))
}

/**
 * A component of its own because useAssetMenus is a hook, which must not be called in the map
 * callback of a list whose length changes.
 */
function PinnedChip({token}: {token: TokenItem}) {
  const {styles} = useTheme2024({getStyle})
  // The flag stands after the spread so that it overrides what the token carries. It holds for
  // these tokens because they have passed the filter on the queue of pins.
  const unpin = useAssetMenus().pinToken({...ensureAbstractPortfolioToken(token), _isPined: true})
  return (
    <ContextMenuView menuConfig={{menuActions: [unpin]}}>
      <MenuTouchable onPress={() => openTokenDetail(token)} style={styles.chip}>
        <AssetAvatar logo={token.logo_url} chain={token.chain} size={24} chainSize={10} />
        <Text style={styles.symbol}>{isolateDirection(ellipsisOverflowedText(getTokenSymbol(token), 8))}</Text>
      </MenuTouchable>
    </ContextMenuView>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  chips: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 12},
  chip: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: cardColor({colors2024, isLight}),
  },
  symbol: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
}))
