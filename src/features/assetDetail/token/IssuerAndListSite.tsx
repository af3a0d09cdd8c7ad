/*
 * Shows a token's description, its issuer, the sites that list it and the exchanges that trade it.
 * The exported component takes one optional entity and a loading flag, and hands each part of the
 * entity to a titled section. While the flag is set, a section draws a skeleton in place of its
 * card. Loading can end without an entity, so the contents of the cards accept missing data and
 * answer with a short note instead of vanishing.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {TokenEntity} from '@/core/foundation/api/records/tokens'
import {DetailCard, DetailSection, InfoRow} from '@/features/tokens/DetailSection'
import {Skeleton} from '@/ui/components/Skeleton'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ExpandableDescription} from './ExpandableDescription'
import {DomainUrlLink, type SiteLink, TokenLink} from './linkChips'
import {RuledNote} from './RuledNote'

/**
 * Each entry pairs a badge icon with the last parts of two translation keys, which Issuer joins to
 * `page.tokenDetail.`. Renaming a value here therefore means renaming the matching translation
 * too.
 */
const ISSUERS = {
  origin: {Badge: glyphIcon('badgeCheck', {size: 16}), badge: 'OriginIssue', site: 'IssuerWebsite'},
  bridge: {Badge: glyphIcon('shieldCheck', {size: 16}), badge: 'BridgeIssue', site: 'BridgeProvider'},
} as const

interface IssuerAndListSiteProps {
  tokenEntity?: TokenEntity
  entityLoading: boolean
}

/** What a token is, who issued it, and where it is listed and traded. */
export function IssuerAndListSite({tokenEntity, entityLoading}: IssuerAndListSiteProps) {
  const {t} = useTranslation()
  // Only the field names change, to those that SiteLink expects. An absent list stays undefined
  // here and an empty one stays empty. Sites words the two differently, so don't default this to
  // an empty array.
  const exchanges = tokenEntity?.cex_list?.map(({site_url, name, logo_url}) => ({url: site_url, name, logo_url}))
  return (
    <>
      {tokenEntity?.description ? <ExpandableDescription description={tokenEntity.description} /> : null}
      <EntitySection title={t('page.tokenDetail.IssuedBy')} isLoading={entityLoading}>
        <Issuer {...tokenEntity} />
      </EntitySection>
      <EntitySection title={t('page.tokenDetail.ListedBy')} isLoading={entityLoading}>
        <Sites sites={tokenEntity?.listed_sites} emptyText={t('page.tokenDetail.NoListedSite')} />
      </EntitySection>
      <EntitySection title={t('page.tokenDetail.SupportedExchanges')} isLoading={entityLoading}>
        <Sites sites={exchanges} emptyText={t('page.tokenDetail.NoSupportedExchanges')} />
      </EntitySection>
    </>
  )
}

/**
 * The children are passed in as elements but are mounted only once loading is over, so Issuer and
 * Sites don't render behind the skeleton.
 */
function EntitySection({title, isLoading, children}: {title: string; isLoading: boolean; children: ReactNode}) {
  return (
    <DetailSection title={title}>
      {isLoading ? <Skeleton width="100%" height={68} borderRadius={16} /> : <DetailCard>{children}</DetailCard>}
    </DetailSection>
  )
}

/**
 * The caller spreads the entity into props. Spreading undefined gives no props at all, so an
 * absent entity arrives here as a missing `domain_id` and ends at the first return.
 */
function Issuer({domain_id, is_domain_verified, bridge_ids, origin_token}: TokenEntity) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  if (!domain_id) return <RuledNote text={t('page.tokenDetail.NoIssuer')} />

  // One bridge id is enough: a list of length 1 picks the 'bridge' wording, while an empty, null
  // or missing list picks 'origin'. The same flag later decides whether the original token may be
  // shown.
  const isBridged = Boolean(bridge_ids?.length)
  const {Badge, badge, site} = ISSUERS[isBridged ? 'bridge' : 'origin']
  return (
    <>
      {is_domain_verified && (
        <RuledNote icon={<Badge color={colors2024['brand-default']} />} text={t(`page.tokenDetail.${badge}`)} />
      )}
      <InfoRow label={t(`page.tokenDetail.${site}`)}>
        <DomainUrlLink url={`https://${domain_id}`} name={domain_id} />
      </InfoRow>
      {isBridged && origin_token && (
        <InfoRow label={t('page.tokenDetail.OriginalToken')}>
          <TokenLink token={origin_token} />
        </InfoRow>
      )}
    </>
  )
}

/** Without a list nothing is known. Only an empty one says that there are none. */
function Sites({sites, emptyText}: {sites?: readonly SiteLink[] | null; emptyText: string}) {
  // An empty array is truthy, so `[]` passes the length check below and gets `emptyText`, while
  // null and undefined get the "Unknown" text.
  const {t} = useTranslation()
  if (!sites?.length) return <RuledNote text={sites ? emptyText : t('global.Unknown')} />
  return (
    <View style={styles.chips}>
      {sites.map(({url, name, logo_url}) => (
        <DomainUrlLink key={`${name}-${url}`} url={url} name={name} logo_url={logo_url} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
})
