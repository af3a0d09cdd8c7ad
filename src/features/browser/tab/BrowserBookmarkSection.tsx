/*
 * Builds the page shown when a tab has no page, or when its address field has focus and nothing
 * new is typed. It reads bookmarks and history from their hooks and shows a section only if it has
 * entries, or a hint if both are empty. Bookmarks form a grid that can be folded, visits a column
 * of cards. A tapped bookmark goes to the caller's onPress, while visits use the shared
 * historyActions.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {ScrollView, StyleSheet, View} from 'react-native'
import {useBrowserBookmark} from '@/core/browser/sites/bookmarks'
import {useBrowserHistory} from '@/core/browser/sites/browserHistory'
import {addressOf, type SiteEntry} from '@/core/browser/sites/SiteEntry'
import {osName} from '@/platform/os'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BrowserSiteCard} from '../sites/BrowserSiteCard'
import {RcIconDynamicArrowCC, RcIconGlobeCC} from '../sites/browserIcons'
import {historyActions} from '../sites/browserListActions'
import {NoSites} from '../sites/emptySites'
import {SectionTitle} from '../sites/SectionTitle'
import {FOLDED_SITES, SiteGrid} from '../sites/SiteGrid'

/**
 * The visits are rendered all at once in a ScrollView, so this limit bounds the work however long
 * the history grows.
 */
const RECENT_VISITS = 30

/** The start page: bookmarks and the latest visits. `onPress` is for the bookmarks; a visit opens in a new tab. */
export function BrowserBookmarkSection({onPress}: {onPress(site: SiteEntry): void}) {
  const {t} = useTranslation()
  const {bookmarkList} = useBrowserBookmark()
  const visits = useBrowserHistory().browserHistoryList.slice(0, RECENT_VISITS)
  // The hint needs both lists to be empty; with visits but no bookmarks, the page begins at the
  // history heading.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag" contentContainerStyle={styles.page}>
      {bookmarkList.length + visits.length === 0 && <BrowserBookmarkEmpty />}
      {bookmarkList.length > 0 && <Bookmarks bookmarks={bookmarkList} onPress={onPress} />}
      {visits.length > 0 && <SectionTitle title={t('page.browserManage.BrowserHistoryList.title')} />}
      {visits.map(visit => (
        <BrowserSiteCard key={addressOf(visit)} data={visit} style={styles.visit} {...historyActions} />
      ))}
    </ScrollView>
  )
}

function Bookmarks({bookmarks, onPress}: {bookmarks: SiteEntry[]; onPress(site: SiteEntry): void}) {
  const {t} = useTranslation()
  // Lives as long as this component does, so the grid is folded again when the start page is next
  // mounted.
  const [isFolded, setIsFolded] = useState(true)
  // The const assertion keeps arrow as 'down' or 'up', which SectionTitle needs as a key for its
  // turn.
  const toggle = {
    title: t(isFolded ? 'page.browser.BrowserBookmarkSection.showAll' : 'page.browser.BrowserBookmarkSection.fold'),
    arrow: isFolded ? 'down' : 'up',
    onPress: () => setIsFolded(!isFolded),
  } as const
  // Eight bookmarks fit the folded grid and get no link. With nine, the first eight show until the
  // link is tapped. Should the list shrink to eight while unfolded, the link goes and the grid
  // still shows them all.
  return (
    <>
      <SectionTitle
        title={t('page.browser.BrowserBookmarkSection.title')}
        link={bookmarks.length > FOLDED_SITES ? toggle : undefined}
      />
      <SiteGrid sites={isFolded ? bookmarks.slice(0, FOLDED_SITES) : bookmarks} onPress={onPress} />
    </>
  )
}

/** Its arrow points at the address bar. */
function BrowserBookmarkEmpty() {
  // The text differs by system, and NoSites is used without its frame here.
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  const text = t(osName() === 'ios' ? 'page.browser.sites.explore' : 'page.browser.sites.exploreDapps')
  return (
    <View style={styles.empty}>
      <RcIconDynamicArrowCC width={56} height={56} color={colors2024['neutral-line']} />
      <NoSites Icon={RcIconGlobeCC} text={text} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: {paddingHorizontal: 20, paddingBottom: 12},
  visit: {marginBottom: 8},
  empty: {alignItems: 'center', paddingTop: 24},
})
