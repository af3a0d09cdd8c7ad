/*
 * Draws a line with a label, the domain of the issuer and possibly an icon. Two fields act
 * independently: is_domain_verified decides whether there is an icon, and bridge_ids decides which
 * one.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {TokenEntity} from '@/core/foundation/api/records/tokens'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RowText} from './RowText'

const NativeIcon = glyphIcon('badgeCheck', {size: 16})
const BridgedIcon = glyphIcon('shieldCheck', {size: 16})

/** The site that stands behind a token. */
export function TokenIssuer({identity}: {identity: TokenEntity}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // A missing list and an empty one both give NativeIcon, and a single entry is enough for
  // BridgedIcon.
  const VerifiedIcon = identity.bridge_ids?.length ? BridgedIcon : NativeIcon
  return (
    <View style={styles.line}>
      <RowText style={styles.label}>{t('page.search.tokenItem.Issuedby')}</RowText>
      <RowText style={styles.domain}>{identity.domain_id}</RowText>
      {identity.is_domain_verified ? (
        <View accessible role="img" aria-label={t('page.search.tokenItem.domainVerified')}>
          <VerifiedIcon color={colors2024['brand-default']} />
        </View>
      ) : null}
    </View>
  )
}

/**
 * The label keeps its width and the domain gives way, so a long domain is cut while the label
 * stays whole.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    padding: 8,
    borderRadius: 8,
    backgroundColor: colors2024[isLight ? 'neutral-bg-2' : 'neutral-bg-1'],
  },
  label: {...roundedFont(14, '500', 18), flexShrink: 0, color: colors2024['neutral-body']},
  domain: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
