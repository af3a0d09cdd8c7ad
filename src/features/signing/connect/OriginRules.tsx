/*
 * Turns the findings about a site into a card of rows. Each rule is looked up by its id, and the
 * result goes with its own text or control to RuleResult, which rates it. Listings, popularity and
 * the person's mark have a row even without a finding, showing a dash or a neutral text where
 * nothing is known. The yes-or-no rules come last. Pressing a rating hands the finding to
 * onSelect, and pressing the mark opens its editor.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {DappListing, PopularLevel} from '@/core/foundation/api/records/dapps'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import type {SiteFacts} from '@/core/signing/connect/lookUpSite'
import {useCommonStyle} from '@/features/actions/useCommonStyle'
import type {TextIn} from '@/i18n'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {TouchableView} from '@/ui/components/TouchableView'
import {DappIcon} from '@/ui/dapps/DappIcon'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getConnectStyles} from './connectStyles'
import {RuleResult} from './RuleResult'

type ConnectText = TextIn<'page.connect'>

/**
 * A level without an entry here shows as a dash, just like a site with no level at all.
 */
const POPULARITY: Partial<Record<PopularLevel, ConnectText>> = {
  high: 'popularLevelHigh',
  medium: 'popularLevelMedium',
  low: 'popularLevelLow',
  very_low: 'popularLevelVeryLow',
}

interface YesOrNoRule {
  id: string
  /**
   * The label for a check that did run, whether its answer is yes or no.
   */
  found: ConnectText
  /** What to call the check when it failed: nobody has flagged or verified the site then. */
  check: 'riskCheckBy' | 'verificationBy'
  name: string
}

/** These rules have a row only when they found something, or failed. */
const YES_OR_NO_RULES: readonly YesOrNoRule[] = [
  {id: '1001', found: 'flagByFerno', check: 'riskCheckBy', name: 'Ferno'},
  {id: '1002', found: 'flagByMM', check: 'riskCheckBy', name: 'MetaMask'},
  {id: '1003', found: 'flagByScamSniffer', check: 'riskCheckBy', name: 'ScamSniffer'},
  {id: '1070', found: 'verifiedByFerno', check: 'verificationBy', name: 'Ferno'},
]
/**
 * The icons are cut off after this many: of 14 listings the first 10 are drawn, with no sign of
 * the other 4.
 */
const MOST_LISTINGS = 10

interface OriginRulesProps {
  site: SiteFacts
  findings: readonly SecurityEngineResult[]
  ignoredIds: readonly string[]
  onSelect: (finding: SecurityEngineResult) => void
  onEditUserList: () => void
}

/** What is known about a site, a row for each rule. */
export function OriginRules({site, findings, ignoredIds, onSelect, onEditUserList}: OriginRulesProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getConnectStyles})
  const {primaryText, rowTitleText} = useCommonStyle()
  const find = (id: string) => findings.find(finding => finding.id === id)
  // Disabled findings don't count, but ignored ones still do. Each row gets the answers, since a
  // finding in one row can fade the rating in another.
  const has = (level: string) => findings.some(finding => finding.enable && finding.level === level)
  const popularity = site.popularLevel && POPULARITY[site.popularLevel]
  // The blocked rule is asked first, so it wins if both were found.
  const markFinding = find('1006') ?? find('1007')
  // This says 'trusted' even when there is no finding, so the row must check markFinding before it
  // uses the word.
  const mark = markFinding?.id === '1006' ? 'blocked' : 'trusted'

  // The description is also the React key, so two rows must not share the same text.
  const row = (desc: string, result: SecurityEngineResult | undefined, value: ReactNode) => (
    <RuleResult
      key={desc}
      desc={desc}
      result={result}
      ignored={result !== undefined && ignoredIds.includes(result.id)}
      hasSafe={has('safe')}
      hasForbidden={has('forbidden')}
      onSelect={onSelect}
    >
      {value}
    </RuleResult>
  )

  return (
    <View style={[styles.card, styles.rules]}>
      {row(t('page.connect.listedBy'), find('1004'), <Listings listings={site.collectList} />)}
      {row(
        t('page.connect.sitePopularity'),
        find('1005'),
        <Text style={primaryText}>{popularity ? t(`page.connect.${popularity}`) : '-'}</Text>,
      )}
      {row(
        t('page.connect.markRuleText'),
        markFinding,
        <TouchableView style={values.mark} onPress={onEditUserList}>
          <Text style={primaryText}>{t(`page.connect.${markFinding ? mark : 'noMark'}`)}</Text>
          <RcArrowRight width={16} height={16} />
        </TouchableView>,
      )}
      {YES_OR_NO_RULES.map(({id, found, check, name}) => {
        // No finding means no row, unlike the three rows above.
        const finding = find(id)
        if (!finding) return null
        // The error level decides both texts. Rule 1002 with an error reads as a risk check by
        // MetaMask that failed; without one it reads flagByMM, with yes or no taken from the
        // finding's value.
        const hasFailed = finding.level === 'error'
        const answer = finding.value ? 'page.securityEngine.yes' : 'page.securityEngine.no'
        return row(
          hasFailed ? t(`page.connect.${check}`, {name}) : t(`page.connect.${found}`),
          finding,
          <Text style={rowTitleText}>{t(hasFailed ? 'page.securityEngine.level.error' : answer)}</Text>,
        )
      })}
    </View>
  )
}

function Listings({listings}: {listings: DappListing[] | undefined}) {
  const {t} = useTranslation()
  const {primaryText} = useCommonStyle()
  // A missing list means the listings are unknown and gives a dash. An empty list is an answer,
  // that no one lists the site, and gets words.
  if (!listings) return <Text style={primaryText}>-</Text>
  if (!listings.length) return <Text style={primaryText}>{t('page.connect.noWebsite')}</Text>
  return (
    <View style={values.listings}>
      {listings.slice(0, MOST_LISTINGS).map(({name, logo_url}) => (
        <Tip key={name} content={name} pressableProps={{role: 'button', 'aria-label': name}}>
          <DappIcon origin={name} source={{uri: logo_url}} style={values.listing} />
        </Tip>
      ))}
    </View>
  )
}

/**
 * The mark has a height of 44 to make it easy to press. The radius of 10 is half the icon's 20,
 * which makes it round.
 */
const values = StyleSheet.create({
  mark: {flexDirection: 'row', alignItems: 'center', gap: 2, minHeight: 44},
  listings: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8, paddingVertical: 8},
  listing: {width: 20, height: 20, borderRadius: 10},
})
