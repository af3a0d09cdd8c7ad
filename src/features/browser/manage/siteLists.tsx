/*
 * Shows the browser's history and its bookmarks as two lists of site cards. Each list takes its
 * sites from a core hook and hands them to BrowserSiteCardList, along with a heading, a view for
 * when there are none and the actions its cards offer.
 */
import {useTranslation} from 'react-i18next'
import {useBrowserBookmark} from '@/core/browser/sites/bookmarks'
import {useBrowserHistory} from '@/core/browser/sites/browserHistory'
import {BrowserSiteCardList} from '../sites/BrowserSiteCardList'
import {bookmarkActions, historyActions} from '../sites/browserListActions'
import {BrowserHistoryEmpty, DappFavoriteSectionEmpty} from '../sites/emptySites'
import {SectionTitle} from '../sites/SectionTitle'

export function BrowserHistoryList() {
  const {t} = useTranslation()
  const {browserHistoryList} = useBrowserHistory()
  const header = <SectionTitle title={t('page.browserManage.BrowserHistoryList.title')} />
  return (
    <BrowserSiteCardList
      data={browserHistoryList}
      header={header}
      empty={<BrowserHistoryEmpty />}
      {...historyActions}
    />
  )
}

/**
 * These cards have no delete menu, because bookmarkActions has no onDeletePress; the star toggles
 * the bookmark instead.
 */
export function BrowserBookmarkList() {
  const {t} = useTranslation()
  const {bookmarkList} = useBrowserBookmark()
  const header = <SectionTitle title={t('page.browserManage.BrowserBookmarkList.title')} />
  return (
    <BrowserSiteCardList
      data={bookmarkList}
      header={header}
      empty={<DappFavoriteSectionEmpty />}
      {...bookmarkActions}
    />
  )
}
