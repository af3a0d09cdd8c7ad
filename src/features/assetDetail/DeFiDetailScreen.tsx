/*
 * Shows one project's positions as a list with a section for each holder. The route supplies the
 * project and useProjectDetail turns it into sections, a total and a way to refresh. That one
 * refresh serves both the pull gesture and the retry notice, and its busy state appears in the
 * header's title. Pressing a token or the site button leads away from the screen.
 */
import {useTranslation} from 'react-i18next'
import {SectionList, StyleSheet} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useProjectDetail} from '@/core/assetDetail/useProjectDetail'
import {openTab} from '@/core/browser/tabs/tabStore'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {MemoItem} from '@/features/tokens/MemoItem'
import {osName} from '@/platform/os'
import {PullToRefresh} from '@/platform/pullToRefresh'
import {Button} from '@/ui/components/Button'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useAction} from '@/ui/hooks/useAction'
import {useIsInFront} from '@/ui/navigation/useIsInFront'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {ProjectTotal} from './defi/ProjectTotal'
import {ProjectMenu, ProjectTitle} from './defi/projectHeader'
import {HolderLine} from './parts/HolderLine'
import {openTokenDetail} from './parts/openTokenDetail'
import {useDetailHeader} from './parts/useDetailHeader'

/** The positions in one DeFi project, address by address. */
export function DeFiDetailScreen() {
  // The check on `data` stays in this outer component, so the hooks of the inner one run just when
  // there is a project.
  const {data, ...params} = useRouteParams<'DeFiDetail'>()
  return (
    <NormalScreenContainer2024 type="bg1">{data && <DeFiDetail {...params} data={data} />}</NormalScreenContainer2024>
  )
}

function DeFiDetail(params: RouteParams['DeFiDetail']) {
  const {isSingleAddress, account, relateTokenId} = params
  const {project, sections, total, isOutdated, refresh} = useProjectDetail(params, useIsInFront())
  // useAction wraps the refresh, so `isBusy` covers a reload started from either place.
  const {run: reload, isBusy} = useAction(refresh)
  const {bottom} = useSafeAreaInsets()
  useDetailHeader(<ProjectTitle project={project} isRefreshing={isBusy} />, <ProjectMenu project={project} />)
  // The viewing mode and the account travel along, so the token's screen opens for the same holder
  // or holders.
  const openToken = (token: TokenItem) => openTokenDetail(token, {isSingleAddress, account})

  // The list tells its sections apart by `key`, here the holder's address, so an address may head
  // just one section. The copy keeps `account`, which the section header needs. Headers are told
  // not to stick, since iOS pins them by default. The retry notice sits below the total and leaves
  // the positions visible.
  return (
    <SectionList
      testID="positions"
      sections={sections.map(section => ({...section, key: section.account.address}))}
      keyExtractor={position => position.id}
      renderSectionHeader={({section}) => <HolderLine account={section.account} style={styles.holder} />}
      renderItem={({item}) => (
        <MemoItem item={item} relateTokenId={relateTokenId} onTokenPress={openToken} style={styles.card} />
      )}
      ListHeaderComponent={
        <>
          <ProjectTotal project={project} total={total} />
          {isOutdated && <LoadFailure onRetry={reload} />}
        </>
      }
      ListFooterComponent={project.site_url ? <SiteButton url={project.site_url} /> : null}
      refreshControl={<PullToRefresh onRefresh={reload} />}
      stickySectionHeadersEnabled={false}
      showsVerticalScrollIndicator={false}
      windowSize={10}
      contentContainerStyle={[styles.content, {paddingBottom: 24 + bottom}]}
    />
  )
}

/**
 * Rendered just for a project with a `site_url`, so `url` is never empty here.
 */
function SiteButton({url}: {url: string}) {
  const {t} = useTranslation()
  // The wording differs by platform, but the press opens a tab in both cases.
  const title = t(osName() === 'ios' ? 'page.defiDetail.viewSiteInWebsite' : 'page.defiDetail.viewSiteInApp')
  return <Button title={title} onPress={() => openTab(url)} containerStyle={styles.site} />
}

const styles = StyleSheet.create({
  content: {paddingHorizontal: 20},
  holder: {marginTop: 24},
  card: {marginTop: 12},
  site: {marginTop: 24},
})
