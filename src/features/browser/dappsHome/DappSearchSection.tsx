/*
 * Draws the state of a dapp search that the caller owns; nothing is fetched here. An address that
 * was recognised comes first, as a dapp card if the dapp is known and as a plain link otherwise.
 * Below it come the count, the chain filter and the results, which load more at the end of the
 * list. Opening a site and starting a new entry are left to the caller's callbacks, while
 * favourites are written straight to the dapp store.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {asDescribed, type SiteEntry} from '@/core/browser/sites/SiteEntry'
import {useDapps} from '@/core/browser/useDapps'
import type {Translate} from '@/i18n'
import {osName} from '@/platform/os'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconSearchCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BrowserSiteCard, type SiteCardOptions} from '../sites/BrowserSiteCard'
import {BrowserSiteCardList} from '../sites/BrowserSiteCardList'
import {RcIconGlobeCC, RcIconJumpCC} from '../sites/browserIcons'
import {NoSites} from '../sites/emptySites'
import {ChainFilter} from './ChainFilter'
import type {DappSearch} from './useSearchDapps'

interface DappSearchSectionProps {
  search: DappSearch
  onOpenURL(url: string): void
  onEmptyPress(): void
}

/** What the directory has found, below the address that the text names, if it names one. */
export function DappSearchSection({search, onOpenURL, onEmptyPress}: DappSearchSectionProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {setDapp} = useDapps()
  // A known dapp takes precedence over the bare address, so the two are not shown together. The
  // count, filter and results are left out when there is an address but the list is empty. With
  // neither address nor results they stay, so the chain can still be changed.
  const {state, list, currentURL, currentDapp, hasFailed} = search
  // A focused but empty field draws nothing, and neither does a search that is still loading, so
  // earlier results do not stand under a new text.
  if (!state.searchText || search.loading) return null

  // Shared by the card of the recognised dapp and the result list, so both highlight the text and
  // respond to presses in the same way.
  const card: SiteCardOptions = {
    keyword: state.searchText,
    isShowDesc: true,
    // Opens the origin, so a result leads to the site's root and not to a page within it.
    onPress: ({origin}) => onOpenURL(origin),
    // Hands over the info along with the flag, so the stored dapp has its description too. The
    // time is set when a favourite is added and becomes null when it is removed.
    onFavoritePress: ({origin, info, isFavorite}: SiteEntry) =>
      setDapp({origin, info, isFavorite: !isFavorite, favoriteAt: isFavorite ? null : Date.now()}),
  }
  return (
    <>
      {currentDapp && <BrowserSiteCard {...card} data={asDescribed(currentDapp)} style={styles.current} />}
      {!currentDapp && currentURL ? <LinkCard url={currentURL} onPress={onOpenURL} /> : null}
      {(list.length > 0 || !currentURL) && (
        <>
          <View style={styles.summary}>
            <Text style={styles.count}>{describeCount(search.total, t)}</Text>
            <ChainFilter value={state.chain} onChange={chain => search.setState({chain})} />
          </View>
          <BrowserSiteCardList
            {...card}
            data={list.map(asDescribed)}
            empty={hasFailed ? undefined : <DappSearchEmpty onLinkPress={onEmptyPress} />}
            footer={hasFailed ? <LoadFailure onRetry={search.retry} /> : undefined}
            onEndReached={search.loadMore}
          />
        </>
      )}
    </>
  )
}

/** None, or not known yet, reads like one. */
function describeCount(total: number | undefined, t: Translate): string {
  // Completes the translation key: foundWebsite on iOS, foundDapp elsewhere.
  const noun = osName() === 'ios' ? 'Website' : 'Dapp'
  // The count picks the plural form and the total is the text shown. A total of 7 passes 7 and 7,
  // a total of 0 passes 1 and 0, and an undefined total passes 1 and a dash.
  return t(`page.browser.sites.found${noun}`, {count: total || 1, total: total ?? '-'})
}

/**
 * Offers an address for which no dapp was found. The text is cut to one line, but a press passes
 * on the full url.
 */
function LinkCard({url, onPress}: {url: string; onPress(url: string): void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <TouchableView style={[styles.current, styles.linkCard]} onPress={() => onPress(url)}>
      <RcIconGlobeCC color={colors2024['neutral-info']} />
      <Text numberOfLines={1} style={styles.url}>
        {url}
      </Text>
      <RcIconJumpCC width={20} height={20} color={colors2024['neutral-body']} />
    </TouchableView>
  )
}

/**
 * Says that nothing was found and offers a link for typing an address instead. It is not used
 * after a failed load, where the list gets a retry footer.
 */
function DappSearchEmpty({onLinkPress}: {onLinkPress(): void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <NoSites Icon={RcIconSearchCC} text={t('page.browser.sites.noResults')}>
      <TouchableView hitSlop={12} onPress={onLinkPress}>
        <Text style={styles.link}>{t('page.browser.sites.enterUrl')}</Text>
      </TouchableView>
    </NoSites>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  current: {marginHorizontal: 20, marginTop: 4},
  linkCard: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 16,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: colors2024['neutral-line'],
  },
  link: {...roundedFont(16, '700', 20), textDecorationLine: 'underline', color: colors2024['neutral-title-1']},
  url: {...roundedFont(16, '700', 20), flex: 1, color: colors2024['brand-default']},
  summary: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingLeft: 24,
    paddingRight: 20,
  },
  count: {...roundedFont(16, '500', 20), color: colors2024['neutral-body']},
}))
