/*
 * Lists the rules that judge the site behind a request to connect or to sign. A rule's `getValue`
 * draws one fact from the security context or from the remote API, and `strategyDecision` compares
 * it with the rule's thresholds to find a risk level. A value that fits no threshold gives no
 * level, which is how a site missing from a list stays without a verdict. Two factories build the
 * rules that differ only in id, list or level, and `urlOf` supplies the URL for the lookups.
 */
import type {TextIn} from '@/i18n'
import type {RiskLevel, SecurityContext, SecurityRule} from './SecurityRule'

const LISTED: SecurityRule['valueDefine'] = {type: 'boolean'}

/** A site that asks to connect or to sign. A list that does not name a site is no proof of safety: it gives no result. */
export const originRules: readonly SecurityRule[] = [
  phishingList('1001', 'Ferno', 'forbidden'),
  phishingList('1002', 'MetaMask', 'danger'),
  phishingList('1003', 'ScamSniffer', 'danger'),
  {
    id: '1004',
    enable: true,
    requires: ['origin'],
    // An unknown count becomes null and gives no result. A count of 0 is a warning and 2 or more
    // is safe; exactly 1 lies between the two ranges and also gives no result.
    getValue: ({origin}) => origin?.communityCount ?? null,
    valueDefine: {type: 'int'},
    defaultThreshold: {
      warning: {min: null, max: 0, maxIncluded: true},
      safe: {min: 2, max: null, minIncluded: true},
    },
    valueDescription: 'page.securityEngine.rules.siteListings',
    descriptions: {
      warning: 'page.securityEngine.rules.siteIsUnlisted',
      safe: 'page.securityEngine.rules.siteIsListed',
    },
  },
  {
    id: '1005',
    enable: true,
    requires: ['origin'],
    // A level that none of the three lists below names gives no result, just as null does.
    getValue: ({origin}) => origin?.popularLevel ?? null,
    valueDefine: {type: 'enum'},
    defaultThreshold: {danger: ['very_low'], warning: ['low'], safe: ['high']},
    valueDescription: 'page.securityEngine.rules.sitePopularity',
    descriptions: {
      danger: 'page.securityEngine.rules.siteIsUnused',
      warning: 'page.securityEngine.rules.siteIsLittleUsed',
      safe: 'page.securityEngine.rules.siteIsPopular',
    },
  },
  blockedSite('1006'),
  {
    id: '1007',
    enable: true,
    requires: ['origin'],
    // The URL is lowered before the lookup, so entries of the list must be in lower case to match.
    // False fits no threshold here, because only true is listed.
    getValue: context => context.userData.originWhitelist.includes(urlOf(context).toLowerCase()),
    valueDefine: LISTED,
    defaultThreshold: {safe: true},
    valueDescription: 'page.securityEngine.rules.trustedByYou',
    descriptions: {safe: 'page.securityEngine.rules.siteIsTrusted'},
  },
  {
    id: '1070',
    enable: true,
    requires: ['origin'],
    getValue: async (context, openapi) => (await openapi.isOriginVerified(urlOf(context))).is_verified,
    valueDefine: LISTED,
    defaultThreshold: {safe: true},
    valueDescription: 'page.connect.verifiedByFerno',
    descriptions: {safe: 'page.securityEngine.rules.siteIsVerified'},
  },
  // A message is judged only by what speaks against its site: a safe result would outweigh a warning about its content.
  {...blockedSite('1088'), requires: ['site']},
  {...phishingList('1089', 'Ferno', 'danger'), requires: ['site']},
]

/**
 * The rule asks for `origin`, but a caller may spread the result and put `site` in its place, as
 * 1088 does: `urlOf` reads whichever of the two is there.
 */
function blockedSite(id: string): SecurityRule {
  return {
    id,
    enable: true,
    requires: ['origin'],
    getValue: context => context.userData.originBlacklist.includes(urlOf(context).toLowerCase()),
    valueDefine: LISTED,
    defaultThreshold: {forbidden: true},
    valueDescription: 'page.securityEngine.rules.blockedByYou',
    descriptions: {forbidden: 'page.securityEngine.rules.siteIsBlocked'},
  }
}

/** The remote API knows each list by its name in lower case. */
function phishingList(id: string, name: TextIn<'page.securityEngine.rules.phishing'>, level: RiskLevel): SecurityRule {
  // The level is the key of both the threshold and the description, so the two can't drift apart:
  // 'danger' gives {danger: true} and a text under `danger`. The name keeps its capitals in the
  // text keys.
  return {
    id,
    enable: true,
    requires: ['origin'],
    getValue: async (context, openapi) => (await openapi.getOriginIsScam(urlOf(context), name.toLowerCase())).is_scam,
    valueDefine: LISTED,
    defaultThreshold: {[level]: true},
    valueDescription: `page.securityEngine.rules.phishingCheck.${name}`,
    descriptions: {[level]: `page.securityEngine.rules.phishing.${name}`},
  }
}

function urlOf({origin, site}: SecurityContext): string {
  // The origin wins when both are given.
  const url = (origin ?? site)?.url
  // Throwing keeps a missing site from being looked up and then passing for one that is on no
  // list.
  if (url === undefined) throw new Error('the site is unknown')
  return url
}
