/*
 * Draws one site as a card: icon, address, name, collection logos, an optional description and a
 * star. BrowserSiteCard decides from onDeletePress whether the card sits in a context menu or in a
 * plain view, and leaves the content to BrowserSiteCardInner. The card keeps no state of its own:
 * what it shows comes from the SiteEntry, and taps hand that same entry back to the caller's
 * actions. The star therefore changes only when the caller passes an entry with another
 * isFavorite.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {formatDappOriginToShow} from '@/core/browser/links/dappLinks'
import type {SiteEntry} from '@/core/browser/sites/SiteEntry'
import {Picture} from '@/platform/picture'
import {HighlightText} from '@/ui/components/HighlightText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {ContextMenuView, MenuTouchable} from '@/ui/menus/ContextMenuView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconStarCC, RcIconStarFilledCC} from './browserIcons'
import {SiteIcon} from './SiteIcon'

/**
 * A site listed in nine collections shows the logos of the first six.
 */
const MOST_LOGOS = 6
/**
 * Milliseconds before a press counts as long; it is set on the card with and without a menu.
 */
const LONG_PRESS_MS = 100

export interface SiteActions {
  onPress(site: SiteEntry): void
  onFavoritePress(site: SiteEntry): void
  /** Gives the card a menu with "Delete". */
  onDeletePress?(site: SiteEntry): void
}

export interface SiteCardOptions extends SiteActions {
  /** Stands out in the site's address. */
  keyword?: string
  /**
   * Unless this is set, the description stays hidden even for a site that has one.
   */
  isShowDesc?: boolean
}

interface SiteCardProps extends SiteCardOptions {
  data: SiteEntry
  style?: StyleProp<ViewStyle>
}

/** A site in a list, with its star. */
export function BrowserSiteCard({style, onDeletePress, ...card}: SiteCardProps) {
  const {t} = useTranslation()
  // Both branches put the caller's style on the outermost view, so margins in a list stay the same
  // with or without a menu.
  if (!onDeletePress) {
    return (
      <View style={style}>
        <BrowserSiteCardInner {...card} hasMenu={false} />
      </View>
    )
  }
  const {data} = card
  const title = t('page.addressDetail.addressListScreen.delete')
  // The const assertion keeps 'delete' a literal type; as a plain string it would not fit a menu
  // icon that is limited to certain names.
  const remove = {key: 'delete', title, icon: 'delete', action: () => onDeletePress(data)} as const
  return (
    <ContextMenuView style={style} menuConfig={{menuTitle: formatDappOriginToShow(data.origin), menuActions: [remove]}}>
      <BrowserSiteCardInner {...card} hasMenu />
    </ContextMenuView>
  )
}

/**
 * The star is a sibling of the card's touchable and not a child, and it is drawn later, so it lies
 * on top. A tap on it reaches onFavoritePress without also opening the site.
 */
function BrowserSiteCardInner({
  data,
  keyword = '',
  isShowDesc,
  hasMenu,
  onPress,
  onFavoritePress,
}: SiteCardProps & {hasMenu: boolean}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const address = formatDappOriginToShow(data.origin)
  // An undefined or empty description renders no box at all, so the card's gap of 12 adds no blank
  // space under the row.
  const description = isShowDesc ? data.info?.description : undefined
  // MenuTouchable is chosen only when BrowserSiteCard has wrapped this card in a ContextMenuView.
  const Touchable = hasMenu ? MenuTouchable : TouchableView
  // A missing isFavorite counts as not a favourite, here and in the star's colour; the checkbox
  // state compares with true so that it is a boolean in that case too.
  const Star = data.isFavorite ? RcIconStarFilledCC : RcIconStarCC
  return (
    <View>
      <Touchable style={styles.card} delayLongPress={LONG_PRESS_MS} onPress={() => onPress(data)}>
        <View style={styles.row}>
          <SiteIcon site={data} size={46} badgeSize={16} />
          <View style={styles.texts}>
            {/* The end of a host name tells whose it is. */}
            <HighlightText
              numberOfLines={1}
              ellipsizeMode="head"
              style={styles.address}
              textToHighlight={address}
              searchWords={[keyword]}
            />
            <InfoLine site={data} />
          </View>
        </View>
        {description ? (
          <Text numberOfLines={1} style={styles.description}>
            {description}
          </Text>
        ) : null}
      </Touchable>
      <TouchableView
        role="checkbox"
        aria-checked={data.isFavorite === true}
        aria-label={t('page.browser.controls.favorite', {name: address})}
        style={styles.star}
        onPress={() => onFavoritePress(data)}
      >
        <Star width={22} height={22} color={colors2024[data.isFavorite ? 'orange-default' : 'neutral-foot']} />
      </TouchableView>
    </View>
  )
}

/** The site's name, and the logos of the collections that list it. */
function InfoLine({site: {name, info}}: {site: SiteEntry}) {
  const {styles} = useTheme2024({getStyle})
  // A site without info or without a collected_list gives an empty array, so the length checks
  // below need no null case.
  const listings = info?.collected_list?.slice(0, MOST_LOGOS) ?? []
  // With neither a name nor logos, an empty view would still take up the gap of 4 under the
  // address, so nothing is rendered.
  if (!name && listings.length === 0) return null
  return (
    <View style={styles.info}>
      {name ? (
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      ) : null}
      {name && listings.length > 0 ? <View style={styles.divider} /> : null}
      {listings.map(({name, logo_url}) => (
        <Picture key={`${name} ${logo_url}`} source={{uri: logo_url}} style={styles.logo} />
      ))}
    </View>
  )
}

/**
 * The star and the row depend on each other's numbers. The star covers the strip from 6 to 50 off
 * the right edge, and the text ends at 51: border 1, padding 14 and the row's paddingRight 36. Its
 * centre is at 16 + 22 = 38 from the top, level with the middle of the 46 high icon at 1 + 14 + 23
 * = 38.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    gap: 12,
    padding: 14,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: 36},
  texts: {flex: 1, gap: 4},
  address: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  info: {flexDirection: 'row', alignItems: 'center', gap: 4},
  name: {...roundedFont(14, '400', 18), flexShrink: 1, color: colors2024['neutral-foot']},
  divider: {width: 1, height: 12, marginHorizontal: 2, backgroundColor: colors2024['neutral-line']},
  logo: {width: 12, height: 12, borderRadius: 6, opacity: 0.7},
  description: {
    ...roundedFont(13, '400', 16),
    padding: 8,
    borderRadius: 8,
    color: colors2024['neutral-body'],
    backgroundColor: colors2024['neutral-bg-2'],
  },
  star: {
    position: 'absolute',
    top: 16,
    right: 6,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
}))
