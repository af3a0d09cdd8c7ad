/*
 * Replaces the navigation header of the calling screen with a back button, the token's icon and
 * symbol, and a link that searches for the symbol on X. The hook only sets options; the title and
 * link are components that the header renders, so each can use the theme and other hooks by
 * itself.
 */
import {useLayoutEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import {searchOnX} from '@/core/copyTrading/searchOnX'
import type {TradingToken} from '@/core/copyTrading/TradingToken'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {HeaderBackButton} from '@/ui/navigation/HeaderBackButton'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

/**
 * Created once at module level. Made inside a component, they would be new component types at each
 * render and be mounted again.
 */
const NewsIcon = glyphIcon('messageCircle', {size: 16})
const ArrowIcon = glyphIcon('chevronRight', {size: 16})
/** What the back button and the link take together. */
const SIDE_ROOM = 200

/** Puts the token and its link to X into the header of the calling screen. */
export function useTokenHeader(token: TradingToken) {
  const navigation = useFernoAppNavigation()
  const color = useTheme2024().colors2024['neutral-title-1']
  // A layout effect runs before the screen is painted, so the first frame needn't show the default
  // header. It runs again when the token object changes, so callers should pass one that keeps its
  // identity between renders.
  useLayoutEffect(() => {
    navigation.setOptions({
      // The usual reach of the back button would cover the first tab.
      headerLeft: () => <HeaderBackButton color={color} hitSlop={0} />,
      headerTitle: () => <Title token={token} />,
      // The link gets the display symbol, so that is also the text searched for.
      headerRight: () => <LinkToX symbol={getTokenSymbol(token)} />,
    })
  }, [navigation, color, token])
}

function Title({token}: {token: TradingToken}) {
  const {styles} = useTheme2024({getStyle})
  // Keeps the title clear of both sides: a window 390 wide leaves it 190. It follows the window,
  // so rotation is covered.
  const maxWidth = useWindowDimensions().width - SIDE_ROOM
  // The symbol is shortened twice: by the formatter with a limit of 10, then by numberOfLines if
  // the width is still too small. The icon is hidden from screen readers, which get the symbol as
  // the heading.
  return (
    <View style={[styles.title, {maxWidth}]}>
      <View aria-hidden>
        <AssetAvatar logo={token.logo_url} size={36} chain={token.chain} chainSize={16} />
      </View>
      <Text role="heading" numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.symbol}>
        {ellipsisOverflowedText(getTokenSymbol(token), 10)}
      </Text>
    </View>
  )
}

function LinkToX({symbol}: {symbol: string}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const search = useAction(searchOnX)
  return (
    <TouchableView role="link" hitSlop={6} onPress={() => search.run(symbol)} style={styles.pill}>
      <NewsIcon color={colors2024['neutral-title-1']} />
      <Text numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.link}>
        {t('page.copyTrading.twitterNews')}
      </Text>
      <ArrowIcon color={colors2024['neutral-foot']} />
    </TouchableView>
  )
}

/**
 * The pill is 32 high, and the link's hitSlop of 6 on each side brings its touch height to 44.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  title: {flexDirection: 'row', alignItems: 'center', gap: 8},
  symbol: {...roundedFont(18, '700', 24), flexShrink: 1, color: colors2024['neutral-title-1']},
  pill: {
    height: 32,
    maxWidth: 140,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 10,
    paddingRight: 6,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  link: {...roundedFont(13, '700', 18), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
